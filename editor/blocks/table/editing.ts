/*
 * Combines the table's readers and writers, its controls for the table and its cells, its header
 * entries and its two plugins into one editing definition.
 */
import type { BlockEditing } from "../editing.ts";
import { cell, table } from "./cells.ts";
import { CellTools } from "./CellTools.tsx";
import { tableExchange } from "./exchange.ts";
import { tableKeys } from "./keys.ts";
import { openMenuState } from "./openMenu.ts";
import { HeaderOptions, TableBlockOptions } from "./TableBlockOptions.tsx";

export const tableEditing: BlockEditing = {
  ...tableExchange,
  controls: { [table]: TableBlockOptions, [cell]: CellTools },
  Options: HeaderOptions,
  plugins: () => [tableKeys(), openMenuState()],
};
