/*
 * Checks that each declared notice has its title, wish and description, and its feature a card
 * title, in all three languages.
 */
import { expect, test } from "vitest";
import type { Texts } from "#core/feature.ts";
import { allNotices, featureOf } from "./noticeParts.tsx";

const texts = import.meta.glob<Texts>("../*/texts/{en,uk,ru}.ts", { eager: true, import: "default" });
const find = (tree: Texts, path: string) =>
  path.split(".").reduce<Texts | string | undefined>((held, name) => (held as Texts)?.[name], tree);

// Collects the gaps of all languages before comparing, so one failure names every missing key of
// that notice.
test.each(allNotices)("$type has words for the tray and its switch", (notice) => {
  const feature = featureOf(notice);
  const path = notice.words.slice(feature.length + 1);
  const missing = ["en", "uk", "ru"].flatMap((language) =>
    ["notices.title", `${path}.title`, `${path}.wish`, `${path}.about`]
      .filter((key) => typeof find(texts[`../${feature}/texts/${language}.ts`]!, key) !== "string")
      .map((key) => `${language} ${key}`),
  );
  expect(missing).toEqual([]);
});
