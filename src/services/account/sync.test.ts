import { expect, test } from "vitest";
import { device } from "../../../device/test";
import { SyncService } from "./sync";

test("a group's job is registered once and goes on from where it was", () => {
  const sync = new SyncService();
  const jobs = () =>
    JSON.parse(device.platform.getAllCronJobs()).map(({ id, url }: { id: string; url: string }) => [
      decodeURIComponent(id),
      new URL(url).search,
    ]);
  device.platform.registerCronJob("https://old.example/job?timestamp=5", 1, "objectsmodified-Class%20XI%20");
  sync.registerJob("Class XI", 1700000000);
  sync.registerCron(["Class XII", "Class XI", "Class X & IX"], "7");
  expect(jobs()).toEqual([
    ["objectsmodified-Class XII", "?timestamp=1428364800&uid=7&version=3.3&groups=Class%20XII"],
    ["objectsmodified-Class XI", "?timestamp=1700000000&uid=7&version=3.3&groups=Class%20XI"],
    ["objectsmodified-Class X & IX", "?timestamp=1700000000&uid=7&version=3.3&groups=Class%20X%20%26%20IX"],
  ]);
});
