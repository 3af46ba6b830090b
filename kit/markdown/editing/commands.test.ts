import { expect, test } from "vitest";
import { commands, continueList, insert, type Command, type Writing } from "./commands.ts";

/** Parses "a [word]" as a selection, and "a |" as a cursor. */
function read(sketch: string): Writing {
  const [start, end] = [sketch.search(/[⟦|]/), sketch.search(/[⟧|]/)];
  return { text: sketch.replace(/[⟦⟧|]/g, ""), start, end: end - (end > start ? 1 : 0) };
}
const draw = ({ text, start, end }: Writing) =>
  start === end ? `${text.slice(0, start)}|${text.slice(start)}` : `${text.slice(0, start)}⟦${text.slice(start, end)}⟧${text.slice(end)}`;

const { bold, italic, strikethrough, heading, quote, code, link, image } = commands;
const [bullets, numbers] = [commands["unordered-list"], commands["ordered-list"]];

test.each<[string, Command, before: string, after: string]>([
  ["marks what is selected", bold, "read the ⟦handbook⟧ first", "read the **⟦handbook⟧** first"],
  ["takes the marks away again", bold, "read the **⟦handbook⟧** first", "read the ⟦handbook⟧ first"],
  ["leaves blanks outside, where marks still work", bold, "read⟦ the ⟧handbook", "read **⟦the⟧** handbook"],
  ["puts the cursor between the marks", strikethrough, "|", "~~|~~"],
  ["takes one of two asterisks for its own", italic, "**⟦Files⟧**", "*⟦Files⟧*"],
  ["marks words as code", code, "⟦VPN-42⟧", "`⟦VPN-42⟧`"],
  ["marks lines as code, whole", code, "run\nnpm ⟦ci\nnpm⟧ test", "run\n```\n⟦npm ci\nnpm test⟧\n```"],
  ["takes the fence away again", code, "```\n⟦npm ci\nnpm test⟧\n```", "⟦npm ci\nnpm test⟧"],

  ["raises a line", heading, "One\nFirst| week", "One\n# First| week"],
  ["raises it further, also without a blank", heading, "#|word", "##|word"],
  ["comes back to plain text after six", heading, "###### word|", "word|"],
  ["quotes the line of the cursor", quote, "One\n|\ntwo", "One\n> |\ntwo"],
  ["takes only the sign away", quote, "> word|", " word|"],
  ["quotes what is not quoted yet", quote, "⟦> one\ntwo⟧", "⟦> one\n> two⟧"],
  ["makes a list of lines", bullets, "⟦badge\n\n  keys\n⟧end", "⟦- badge\n\n  - keys⟧\nend"],
  ["counts them", numbers, "⟦- badge\n- keys⟧", "⟦1. badge\n2. keys⟧"],
  ["makes lines of a list", numbers, "1. badge\n2. ke|ys", "1. badge\nke|ys"],

  ["asks for the address of a link", link, "see the ⟦plan⟧", "see the [plan](⟦https://⟧)"],
  ["asks for the words of an address", image, "⟦https://a.test/b.png⟧", "![|](https://a.test/b.png)"],

  ["writes from outside, and what is selected stays", insert("{{Name}}"), "Dear ⟦all⟧!", "Dear all{{Name}}|!"],

  ["goes on with a list", continueList, "- badge\n|", "- badge\n- |"],
  ["goes on counting, within an entry too", continueList, "  9. badge\n| and keys", "  9. badge\n  10. | and keys"],
  ["begins an open task", continueList, "- [x] badge\n|", "- [x] badge\n- [ ] |"],
  ["goes on with a list in a quote", continueList, "> * badge\n|", "> * badge\n> * |"],
  ["ends a list at an empty entry", continueList, "- badge\n- \n|\nend", "- badge\n\n|\nend"],
  ["takes a lone empty entry away", continueList, "Bring\n\n- \n|", "Bring\n\n|"],
  ["puts an empty entry before another", continueList, "- \n|badge", "- \n- |badge"],
  ["leaves ordinary lines alone", continueList, "  badge - keys\n|", "  badge - keys\n|"],
])("%s", (_, command, before, after) => expect(draw(command(read(before)))).toBe(after));
