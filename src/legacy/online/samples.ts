/**
 * Builds sample topics and chapters from bare titles, in the shape of catalogue records.
 */
export const sampleTopics = () => samples(["Introduction", "Concepts", "Examples", "Summary"], 200100, 4);

export const sampleChapters = () =>
  samples(
    ["Units", "Motion", "Forces", "Energy", "Gravitation", "Fluids", "Heat", "Waves", "Light"],
    100100,
    2,
  );

function samples(titles: string[], firstNid: number, step: number) {
  // Numbers follow from the place in the list: "Forces", at place 2 with first nid 100100 and step
  // 2, gets nid "100104", external_id "3" and thumbnail_id "10003".
  return titles.map((title, place) => ({
    nid: String(firstNid + place * step),
    title,
    summary: "",
    description: "",
    price: "free",
    rank: null,
    expiry: "",
    year: "2020",
    month: "01",
    day: "15",
    external_id: String(place + 1),
    external_name: title,
    thumbnail_id: String(10001 + place),
    thumbnail_filename: "thumbnail.png",
  }));
}
