/*
 * Checks that each declared notification has its texts in English, Ukrainian and Russian, and that
 * it copes with empty details.
 */
import { expect, test } from "vitest";
import type { Texts } from "#core/feature.ts";
import { allNotifications, featureOf } from "./notificationParts.tsx";

const texts = import.meta.glob<Texts>("../*/texts/{en,uk,ru}.ts", { eager: true, import: "default" });
/**
 * Walks the tree by the dotted path. A missing file or branch gives undefined instead of throwing,
 * so it is reported as a missing text.
 */
const find = (tree: Texts, path: string) =>
  path.split(".").reduce<Texts | string | undefined>((node, name) => (node as Texts)?.[name], tree);

// For "vacancies:notices.publication", the feature is "vacancies" and the path
// "notices.publication". A gap is listed as, for example, "uk notices.publication.wish".
test.each(allNotifications)("$type has texts for the panel and its switch", (notification) => {
  const feature = featureOf(notification);
  const path = notification.translationKey.slice(feature.length + 1);
  const missing = ["en", "uk", "ru"].flatMap((language) =>
    ["notices.title", `${path}.title`, `${path}.wish`, `${path}.about`]
      .filter((key) => typeof find(texts[`../${feature}/texts/${language}.ts`]!, key) !== "string")
      .map((key) => `${language} ${key}`),
  );
  expect(missing).toEqual([]);
});

// The optional key from messageTextsKey goes between path and "title"; filter drops it when
// absent, leaving "notices.publication.title".
test.each(allNotifications)("$type can be shown even if a server sends no details", (notification) => {
  const { lines, messageTextsKey, translationKey } = notification;
  expect(() => lines?.({})).not.toThrow();
  const feature = featureOf(notification);
  const path = [translationKey.slice(feature.length + 1), messageTextsKey?.({}), "title"].filter(Boolean).join(".");
  const missing = ["en", "uk", "ru"].filter((language) => !find(texts[`../${feature}/texts/${language}.ts`]!, path));
  expect(missing).toEqual([]);
});
