/*
 * Starts the service twice on one data folder to check that default records and settings do not
 * overwrite what users have deleted or changed. Between the starts, a default course is removed
 * and a setting is changed; afterwards the store is emptied, which must bring all defaults back.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, it } from "vitest";
import { emptyStore } from "./data/empty.ts";
import { declareRecord, flag, link, owned, text } from "#common/record.ts";
import { startTesting } from "../testing.ts";
import type { Feature } from "./feature.ts";
import { setSetting, settingOf } from "./settings.ts";

const course = declareRecord("course", { name: text({ required: true }) }, { lessons: owned("lesson", "courseId") });
const lesson = declareRecord("lesson", { courseId: link("course", { required: true }), name: text({ required: true }) });
/**
 * Each name serves as the key of a default course and yields one lesson, so "First aid" creates
 * "First aid for all".
 */
const courses = (...names: string[]): Feature => ({
  kinds: [
    { record: course, defaultRecords: Object.fromEntries(names.map((name) => [name, { name, lessons: [{ name: `${name} for all` }] }])) },
    { record: lesson },
  ],
  settings: { "courses.open": { write: ["owner"], field: flag({ default: true }) }, "courses.free": { write: ["owner"], field: flag() } },
});

it("creates default records and settings once, and again after the company is emptied", async () => {
  const data = mkdtempSync(join(tmpdir(), "vorkan-firsts-"));
  const startWith = async (...names: string[]) => startTesting({ data }, [courses(...names)]);
  let vorkan = await startWith("First aid");
  // Reads the variable at each call, so it queries the new store after the restart.
  const lessons = () => vorkan.store.find(lesson, "true ORDER BY name").map(({ name }) => name);
  const settings = () => ["courses.open", "courses.free"].map((key) => settingOf(vorkan.store, key));
  expect([lessons(), settings()]).toEqual([["First aid for all"], ["true", ""]]);
  // Its lesson has a required link to the course and is expected to disappear with it.
  vorkan.store.remove(course, vorkan.store.find(course, "true")[0]!.id);
  setSetting(vorkan.store, "courses.open", "false");
  await vorkan.close();

  // A newer version adds another default record.
  vorkan = await startWith("First aid", "Fire drill");
  // "First aid" is still declared but stays deleted; only the newly declared course is added.
  expect([lessons(), settings()]).toEqual([["Fire drill for all"], ["false", ""]]);
  // Defaults return without another restart.
  emptyStore(vorkan.store, {});
  expect([lessons(), settings()]).toEqual([
    ["Fire drill for all", "First aid for all"],
    ["true", ""],
  ]);
  await vorkan.close();
  rmSync(data, { recursive: true });
});
