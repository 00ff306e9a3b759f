import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import type { Connect } from "vite";

/** Its stream has pieces of the size that real lectures have; all other samples are far lighter. */
const HEAVY_LECTURE = "521212";
const PIECE = { seconds: 10, bytes: 900_000 };

/** The list of a stream's pieces goes only to whoever has signed its address within the last minutes. */
function isSigned({ originalUrl = "", headers }: Connect.IncomingMessage) {
  const [time = "", digest] = String(headers["corvane-auth"]).split("-");
  const expected = createHash("md5").update(encodeURIComponent(originalUrl) + time);
  return Math.abs(Date.now() / 1000 - Number(time)) < 300 && digest === expected.digest("hex");
}

/** One minute: the same piece six times. */
const heavyList = `#EXTM3U
#EXT-X-TARGETDURATION:${PIECE.seconds}
${`#EXTINF:${PIECE.seconds},\nheavypiece\n#EXT-X-DISCONTINUITY\n`.repeat(6)}#EXT-X-ENDLIST\n`;

/** The sample piece, filled up as broadcasters do: with empty packets between its own. */
function heavyPiece(): Buffer {
  const SIZE = 188;
  const sample = readFileSync("device/media/piece.mpegts");
  const empty = Buffer.alloc(SIZE, 0xff);
  empty.set([0x47, 0x1f, 0xff, 0x10]);
  const filling = Buffer.alloc(SIZE * Math.round(PIECE.bytes / sample.length - 1), empty);
  const packets = Array.from({ length: sample.length / SIZE }, (_, at) =>
    sample.subarray(SIZE * at, SIZE * (at + 1)),
  );
  return Buffer.concat(packets.flatMap((packet) => [packet, filling]));
}

/** The portal's streams: a first list leads to that of the pieces. */
export const stream: Connect.NextHandleFunction = (request, response, next) => {
  const { pathname, searchParams } = new URL(request.url ?? "", "http://portal");
  if (pathname === "/getplaylistm3u8" && searchParams.get("signtype") === "2") {
    const format = searchParams.get("nid") === HEAVY_LECTURE ? "heavy" : searchParams.get("format");
    response.end(`#EXTM3U\n#EXT-X-STREAM-INF:BANDWIDTH=100000\ngettsm3u8?format=${format}\n`);
  } else if (pathname.startsWith("/get") && !isSigned(request)) {
    response.writeHead(403).end();
  } else if (pathname === "/heavylist" || searchParams.get("format") === "heavy") {
    response.end(heavyList);
  } else if (pathname === "/heavypiece") {
    response.end(heavyPiece());
  } else {
    next();
  }
};
