import { Outlet } from "react-router";
import { useSectionRoot } from "../section/useSectionRoot.ts";
import { addressOf, type Dictionary, type DictionaryEntry } from "./dictionary.ts";

/** Stands around all pages of a dictionary. */
export function DictionaryRoot<T extends DictionaryEntry>({ dictionary }: { dictionary: Dictionary<T> }) {
  const { key, hooks } = dictionary;
  useSectionRoot({ path: addressOf(dictionary), title: `${key}:navMenu.${key}`, item: hooks.useItem(), list: hooks.useList() });
  return <Outlet />;
}
