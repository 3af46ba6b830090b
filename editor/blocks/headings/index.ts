/*
 * Defines the headings of levels four to six with the shared `textBlock` helper. Their shortcuts
 * repeat a character as often as the level, so four `#` or `*` stand for level four.
 */
import { TextHeader4Regular, TextHeader5Regular, TextHeader6Regular } from "@fluentui/react-icons";
import { textBlock } from "../text/index.ts";

/**
 * Shared by the three headings. Each call returns new objects, so blocks do not share their
 * properties.
 */
const create = () => ({ props: { nodeType: "block" } });

export const headingFour = textBlock("heading-four", {
  type: "HeadingFour",
  name: "headingFour",
  icon: TextHeader4Regular,
  shortcuts: ["h4", "####", "****"],
  create,
  tag: "h4",
  className: "text-[14px]/6 font-bold text-ink not-first:mt-5",
});

export const headingFive = textBlock("heading-five", {
  type: "HeadingFive",
  name: "headingFive",
  icon: TextHeader5Regular,
  shortcuts: ["h5", "#####", "*****"],
  create,
  tag: "h5",
  className: "text-[13px]/5 font-bold text-ink not-first:mt-4",
});

export const headingSix = textBlock("heading-six", {
  type: "HeadingSix",
  name: "headingSix",
  icon: TextHeader6Regular,
  shortcuts: ["h6", "######", "******"],
  create,
  tag: "h6",
  className: "text-[12px]/5 font-bold text-muted not-first:mt-4",
});
