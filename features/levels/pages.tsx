/*
 * Derives the dictionary pages for position levels from their section declaration.
 */
import { dictionaryPages } from "#kit/dictionary/dictionaryPages.tsx";
import { levels } from "./store.ts";

export const { Root, List, Create, View, Edit } = dictionaryPages(levels);
