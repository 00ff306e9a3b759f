/*
 * Answers questions about groups, subjects and content records, and tells where the files of
 * lectures and books lie. A download is decided step by step: tests first, then the record's
 * existence and type, its place in the course, and last whether the user has bought anything. Only
 * then does fileAddress build an address for each format asked for.
 */
import { breaksOf } from "../../content/breaks";
import { findTest, isOpenToAll, testsOf } from "../../content/collections";
import {
  courseRecords,
  groupRecords,
  languages,
  liesIn,
  subjectsOfGroup,
  type Tree,
} from "../../content/course";
import { TEST } from "../../screens/places";
import { PORTAL } from "../origin";
import type { Fields, Routes, Surroundings } from "../routes";

/**
 * Built once on import and shared by all requests.
 */
const records = courseRecords();

export function routes({ accounts, now }: Surroundings): Routes {
  return {
    "/api/gettime": () => [200, [{ time: Math.floor(now() / 1000) }]],
    "/api/getallgroups": () => [200, groupRecords],
    "/api/getgroupfromid": ({ query }) => {
      const group = groupRecords.find(({ nid }) => nid === (query.nid ?? query.group_id));
      return group ? [200, group] : [404];
    },
    "/api/getalllanguages": () => [200, languages],
    "/api/getallsubjects": ({ query }) => {
      // The request may name the group by id or by title. An unknown group gives an empty list,
      // not an error.
      const group = groupRecords.find(({ nid, title }) => [nid, title].includes(query.groups ?? ""));
      return [200, group ? subjectsOfGroup(group.nid) : []];
    },
    "/api/getcontentfromid": ({ query }) => {
      const record = records.get(query.nid ?? "");
      return record ? [200, [record]] : [404];
    },

    /** Tells where the file lies. Who has bought nothing gets a preview of the lectures in paid chapters. */
    "/api/downloadcontent": ({ query }) => {
      const { nid = "", courseid = "", cat_id } = query;
      // Tests are looked up apart from the course records, so this has to come before the 404 for
      // an unknown record.
      const test = findTest(nid, now());
      if (test) {
        // For a test the course id may list several collections joined by commas, and it is enough
        // that one of them holds the test. The reply is a bare status without an address.
        const listed = courseid.split(",").flatMap((collection) => testsOf(collection, now()));
        const isInCollection = listed.some((other) => other.nid === nid);
        return [isOpenToAll(test) && isInCollection ? 200 : 401];
      }
      const record = records.get(nid);
      // The price is that of the course named in the request, not of the file itself.
      const isPaid = records.get(courseid)?.price === "paid";
      if (!record) return [404];
      // Stands before the check of the place, so a collection is answered wherever the request
      // says it lies.
      if (record.type === "test_collection") return [200, [{ attempts: "0", quiznid: TEST }]];
      if (!liesIn(nid, courseid, cat_id)) return [401];
      // A list with one entry that maps each format to its address: "240,480" gives the keys 240
      // and 480.
      const addresses = (names: string[]) => [
        { videourl: Object.fromEntries(names.map((name) => [name, fileAddress(record, name, query)])) },
      ];
      // The preview comes with status 401 and the address of the 240 format, so a caller must read
      // the body of that reply too. Anything but a video gets the bare status.
      if (isPaid && !accounts.hasBought(query.uid)) {
        return record.type === "Video" ? [401, addresses(["240"])] : [401];
      }
      return [200, addresses((query.format ?? "480").split(","))];
    },
    "/api/getclippingbreaks": ({ query }) => [200, breaksOf(query.clip_id)],
    "/api/videoview/count": ({ query }) => [200, { [query.nid ?? ""]: 1200 + (Number(query.nid) % 700) }],
    "/api/getobjectsmodified": () => [200, []],
    "/api/isfunctionalityexist": () => [200, { status: "true" }],
    "/api/get/promo": () => [
      200,
      [
        {
          nid: "601",
          link: "https://shop.example.com/offers",
          text: "Two subjects for the price of one until the end of the month",
        },
      ],
    ],
  };
}

/**
 * The order decides: a record's own url wins over everything, then a stream, then a page of an
 * ebook. Otherwise the format picks the file, so nid 531 with youtube_id "abc" and format "480"
 * ends in /video/531/abc_480.mp4.
 */
function fileAddress(record: Tree, format: string, { page = "1", stream }: Fields) {
  const folder = `${PORTAL}/video/${record.nid}`;
  if (record.url) return String(record.url);
  if (stream) return `${PORTAL}/stream/getplaylistm3u8?nid=${record.nid}&format=${format}`;
  if (format === "ebook") return `${folder}/page-${page}.page`;
  return format === "original"
    ? `${folder}/${record.youtube_id}.pdf`
    : `${folder}/${record.youtube_id}_${format}.mp4`;
}
