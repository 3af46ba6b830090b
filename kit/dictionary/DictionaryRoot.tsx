/*
 * Connects a dictionary's address, title, item and list to the section root, then renders the
 * matched child route.
 */
import { Outlet } from "react-router";
import { useSectionRoot } from "../section/useSectionRoot.ts";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";

/** Stands around all pages of a dictionary. */
export function DictionaryRoot<T extends DictionaryEntry>({ dictionary }: { dictionary: Dictionary<T> }) {
  const { key, address, hooks } = dictionary;
  // For the key "positions", the title is "positions:navMenu.positions".
  useSectionRoot({ path: address, title: `${key}:navMenu.${key}`, item: hooks.useItem(), list: hooks.useList() });
  return <Outlet />;
}
