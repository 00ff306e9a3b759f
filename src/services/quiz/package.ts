import { STATIC_SERVER } from "../../config/addresses";
import { settings } from "../../config/settings";
import { CONTROLLER } from "../../core/controller";
import { type FileStatus, platform } from "../../native";
import { contentPath, isOnDevice } from "../content/contentfiles";

/**
 * The quiz's package, if it lies on the device. While a new version is on its way, the older one serves only without the
 * portal, whose questions fit the quiz as it is now.
 */
export function packageOf(
  nid: string,
  changed: string,
  hasPortal = platform.getNetworkState(),
): FileStatus | undefined {
  const file = CONTROLLER.getService("ContentUtils").isFileAvailable(nid, changed, "", "quiz");
  return file.filestatus === "Available" || (!hasPortal && isOnDevice(file)) ? file : undefined;
}

export function readQuestionFile(
  nid: string,
  changed: string,
  { version, youtubeid = "" }: FileStatus,
): string {
  const path = (stamp: string) => contentPath(nid, youtubeid ? `${nid}_${stamp}.quiz` : `${nid}.quiz`);
  if (Number(settings.PLATFORM_VERSION) !== 4) {
    return platform.getDataFromFileSystem(path(version === "old" ? youtubeid : changed));
  }
  return settings.GET_DATA_FROMFILESYSTEM
    ? platform.getDataFromFileSystem(`/${path(youtubeid)}`)
    : platform.getDataFromInternalFileSystem(`/${path(youtubeid)}`);
}

/** The record with its pictures taken from the package, which holds them under their paths on the static server. */
export function withLocalAddresses<T>(nid: string, record: T): T {
  const folder = `${platform.getLocalServerPath()}/video/${nid}/`;
  const withoutScheme = (address: string) => address.replace(/^\w+:(?=\/\/)/, "");
  let json = JSON.stringify(record);
  for (const server of [STATIC_SERVER, settings.OLD_STATIC_SERVER].flat().filter(Boolean)) {
    json = json
      .replaceAll(`${server}/`, folder)
      .replaceAll(`${withoutScheme(server)}/`, withoutScheme(folder));
  }
  return JSON.parse(json.replaceAll("https:", ""));
}
