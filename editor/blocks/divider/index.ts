import { LineHorizontal1Regular } from "@fluentui/react-icons";
import type { BlockKind } from "../kind.ts";
import { Rule } from "./Rule.tsx";

/** Horizontal line. */
export const divider: BlockKind = {
  type: "Divider",
  name: "divider",
  icon: LineHorizontal1Regular,
  shortcuts: ["--", "---"],
  root: "divider",
  needsNoInput: true,
  elements: { divider: { content: "void", className: "my-1", Component: Rule } },
};
