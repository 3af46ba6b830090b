/*
 * Runs each command on a small sketch of a text and compares the result with another sketch. The
 * selection is drawn into the text, so one comparison covers both the new text and where the
 * selection or cursor ends up. `parse` and `format` convert between sketches and the objects that
 * commands work with.
 */
import { expect, test } from "vitest";
import { commands, continueList, insert, type Command, type TextSelection } from "./commands.ts";

/** Parses "a ⟦word⟧" as a text with a selected word, and "a |" as a text with a cursor. */
function parse(sketch: string): TextSelection {
  // Removes every sign of the notation, so a sketch cannot contain "|" as part of its text.
  const text = sketch.replace(/[⟦⟧|]/g, "");
  const cursor = sketch.indexOf("|");
  if (cursor >= 0) return { text, start: cursor, end: cursor };
  // The opening bracket is counted in the position of the closing one, but is missing from the
  // text. In "a ⟦word⟧" the brackets are at 2 and 7, so the selection is 2 to 6 in "a word".
  return { text, start: sketch.indexOf("⟦"), end: sketch.indexOf("⟧") - "⟦".length };
}
/**
 * Reverses `parse`. An empty selection is drawn as "|", never as an empty pair of brackets.
 */
const format = ({ text, start, end }: TextSelection) =>
  start === end ? `${text.slice(0, start)}|${text.slice(start)}` : `${text.slice(0, start)}⟦${text.slice(start, end)}⟧${text.slice(end)}`;

const { bold, italic, strikethrough, heading, quote, code, link, image } = commands;
const [bullets, numbers] = [commands["unordered-list"], commands["ordered-list"]];

// The sketches for `continueList` start after the line break, because the command runs when the
// new line already exists: for "  9. badge" above the cursor it inserts "  10. " there. Where
// spaces are selected, as in "read⟦ the ⟧handbook", the selection 4 to 9 shrinks to 5 to 8 before
// the marks are added.
test.each<[string, Command, before: string, after: string]>([
  ["marks the selection", bold, "read the ⟦handbook⟧ first", "read the **⟦handbook⟧** first"],
  ["removes existing marks", bold, "read the **⟦handbook⟧** first", "read the ⟦handbook⟧ first"],
  ["leaves spaces outside the marks", bold, "read⟦ the ⟧handbook", "read **⟦the⟧** handbook"],
  ["puts the cursor between the marks", strikethrough, "|", "~~|~~"],
  ["removes one of two asterisks", italic, "**⟦Files⟧**", "*⟦Files⟧*"],
  ["marks words as code", code, "⟦VPN-42⟧", "`⟦VPN-42⟧`"],
  ["marks complete lines as code", code, "run\nnpm ⟦ci\nnpm⟧ test", "run\n```\n⟦npm ci\nnpm test⟧\n```"],
  ["removes an existing fence", code, "```\n⟦npm ci\nnpm test⟧\n```", "⟦npm ci\nnpm test⟧"],

  ["turns a line into a heading", heading, "One\nFirst| week", "One\n# First| week"],
  ["changes the level, also without a space", heading, "#|word", "##|word"],
  ["returns to plain text after level six", heading, "###### word|", "word|"],
  ["quotes the line of the cursor", quote, "One\n|\ntwo", "One\n> |\ntwo"],
  ["removes only the quote sign", quote, "> word|", " word|"],
  ["quotes what is not quoted yet", quote, "⟦> one\ntwo⟧", "⟦> one\n> two⟧"],
  ["turns lines into a list", bullets, "⟦badge\n\n  keys\n⟧end", "⟦- badge\n\n  - keys⟧\nend"],
  ["turns bullets into numbers", numbers, "⟦- badge\n- keys⟧", "⟦1. badge\n2. keys⟧"],
  ["turns a list into lines", numbers, "1. badge\n2. ke|ys", "1. badge\nke|ys"],

  ["selects the URL of a new link", link, "see the ⟦plan⟧", "see the [plan](⟦https://⟧)"],
  ["uses a selected URL, and moves the cursor to the text", image, "⟦https://a.test/b.png⟧", "![|](https://a.test/b.png)"],

  ["inserts text after the selection", insert("{{Name}}"), "Dear ⟦all⟧!", "Dear all{{Name}}|!"],

  ["continues a list", continueList, "- badge\n|", "- badge\n- |"],
  ["continues the numbers, also within an entry", continueList, "  9. badge\n| and keys", "  9. badge\n  10. | and keys"],
  ["adds an open task", continueList, "- [x] badge\n|", "- [x] badge\n- [ ] |"],
  ["continues a list in a quote", continueList, "> * badge\n|", "> * badge\n> * |"],
  ["ends a list at an empty entry", continueList, "- badge\n- \n|\nend", "- badge\n\n|\nend"],
  ["removes a single empty entry", continueList, "Bring\n\n- \n|", "Bring\n\n|"],
  ["puts an empty entry before another", continueList, "- \n|badge", "- \n- |badge"],
  ["leaves ordinary lines alone", continueList, "  badge - keys\n|", "  badge - keys\n|"],
])("%s", (_, command, before, after) => expect(format(command(parse(before)))).toBe(after));
