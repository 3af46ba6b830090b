/*
 * Gathers the block types in one list and builds a map from it for lookups by `type`, which
 * `newBlock` uses to find the defaults of a block. A type that is not in the list cannot be found.
 */
import { accordion } from "./accordion/index.ts";
import { callout } from "./callout/index.ts";
import { divider } from "./divider/index.ts";
import { embed } from "./embed/index.ts";
import { headingFive, headingFour, headingSix } from "./headings/index.ts";
import { image } from "./image/index.ts";
import type { BlockKind } from "./kind.ts";
import { table } from "./table/index.ts";
import { blockquote, bulletedList, code, headingOne, headingThree, headingTwo, numberedList, paragraph, todoList } from "./text/index.ts";
import { video } from "./video/index.ts";

/** All block types, in the order of the insertion menu. */
export const blockKinds: BlockKind[] = [
  paragraph,
  accordion,
  headingOne,
  headingTwo,
  headingThree,
  headingFour,
  headingFive,
  headingSix,
  blockquote,
  callout,
  numberedList,
  bulletedList,
  todoList,
  code,
  embed,
  divider,
  image,
  table,
  video,
];

/**
 * Types have to be unique, because a later entry would replace an earlier one in the map.
 */
const byType = new Map(blockKinds.map((kind) => [kind.type, kind]));
export const kindOf = (type: string) => byType.get(type);
