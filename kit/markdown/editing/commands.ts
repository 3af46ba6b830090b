/** A text and what is selected in it; where only the cursor stands, start and end are the same. */
export type Writing = { text: string; start: number; end: number };
export type Command = (writing: Writing) => Writing;

const chosenIn = ({ text, start, end }: Writing) => text.slice(start, end);

/** Leaves out blanks at the ends of a selection: between marks they would keep the marks from working. */
function tighten(writing: Writing): Writing {
  const chosen = chosenIn(writing);
  if (!chosen.trim()) return writing;
  const [start, end] = [writing.end - chosen.trimStart().length, writing.start + chosen.trimEnd().length];
  return { ...writing, start, end };
}

/** Puts marks around what is selected, or takes away those that stand right beside it. */
const surround =
  (open: string, close = open): Command =>
  ({ text, start, end }) => {
    const [before, chosen, after] = [text.slice(0, start), text.slice(start, end), text.slice(end)];
    const isMarked = before.endsWith(open) && after.startsWith(close);
    const head = isMarked ? before.slice(0, -open.length) : before + open;
    const tail = isMarked ? after.slice(close.length) : close + after;
    return { text: head + chosen + tail, start: head.length, end: head.length + chosen.length };
  };

/** The lines that a selection touches, whole. */
function linesOf({ text, start, end }: Writing): Writing {
  return { text, start: text.slice(0, start).lastIndexOf("\n") + 1, end: `${text}\n`.indexOf("\n", end) };
}

/** Changes the beginnings of lines. In one line the cursor keeps its place among the words, several stay selected whole. */
const onLines =
  (change: (lines: string[]) => string[]): Command =>
  (given) => {
    const writing = tighten(given);
    const { text, start: from, end: to } = linesOf(writing);
    const lines = text.slice(from, to).split("\n");
    const changed = change(lines);
    const part = changed.join("\n");
    const move = (place: number) => Math.max(from, place + part.length - (to - from));
    const selection = lines.length > 1 ? { start: from, end: from + part.length } : { start: move(writing.start), end: move(writing.end) };
    return { text: text.slice(0, from) + part + text.slice(to), ...selection };
  };

/** From plain text through the six levels and back to plain text. */
function raise(line: string) {
  const level = /^#*/.exec(line)![0].length;
  if (!level) return `# ${line}`;
  const raised = "#".repeat((level + 1) % 7) + line.slice(level);
  return level === 6 ? raised.trim() : raised;
}

/** Empty lines between others stay as they are. */
const isEntry = (line: string, _: number, lines: string[]) => !!line.trim() || lines.length === 1;
const isQuote = (line: string) => line.startsWith(">");
const anyMarker = /^(\s*)(?:(?:[-*+]|\d+[.)]) )?/;

const list = (marker: RegExp, markerOf: (place: number) => string) =>
  onLines((lines) => {
    const isList = lines.filter(isEntry).every((line) => marker.test(line));
    let place = 0;
    return lines.map((line, ...at) => (isEntry(line, ...at) ? line.replace(anyMarker, isList ? "$1" : `$1${markerOf(++place)} `) : line));
  });

/** A link or a picture. What is selected becomes its words, or its address if it is one; what is missing comes next. */
const reference =
  (mark: "" | "!"): Command =>
  (given) => {
    const { text, start, end } = tighten(given);
    const chosen = text.slice(start, end);
    const [words, address] = /^\w+:\/\/\S+$/.test(chosen) ? ["", chosen] : [chosen, "https://"];
    const written = text.slice(0, start) + mark;
    const from = written.length + (words ? words.length + 3 : 1);
    return { text: `${written}[${words}](${address})${text.slice(end)}`, start: from, end: words ? from + address.length : from };
  };

const codeLines = surround("```\n", "\n```");
const codeWords = surround("`");
const mark = (sign: string): Command => {
  const toggle = surround(sign);
  return (writing) => toggle(tighten(writing));
};

/** What the tools do to the text. */
export const commands = {
  bold: mark("**"),
  italic: mark("*"),
  strikethrough: mark("~~"),
  heading: onLines((lines) => lines.map((line, ...at) => (isEntry(line, ...at) ? raise(line) : line))),
  quote: onLines((lines) =>
    lines.every(isQuote) ? lines.map((line) => line.slice(1)) : lines.map((line) => (isQuote(line) ? line : `> ${line}`)),
  ),
  code: (writing: Writing) => {
    const chosen = tighten(writing);
    return chosenIn(chosen).includes("\n") ? codeLines(linesOf(chosen)) : codeWords(chosen);
  },
  "unordered-list": list(/^\s*[-*+] /, () => "-"),
  "ordered-list": list(/^\s*\d+[.)] /, (place) => `${place}.`),
  link: reference(""),
  image: reference("!"),
} satisfies Record<string, Command>;

/** Writes words at the cursor. What is selected stays in the text, and the cursor goes on behind the words. */
export const insert =
  (words: string): Command =>
  ({ text, end }) => ({ text: text.slice(0, end) + words + text.slice(end), start: end + words.length, end: end + words.length });

const entry = /^(?:> ?)*\s*(?:(?:[-*+]|\d+[.)]) +(?:\[[ xX]\] +)?)?/;

/**
 * After a new line was begun: goes on with the list or the quote of the line above, or ends it there if that was empty. It ends
 * with an empty line, without which the words that follow would belong to its last entry.
 */
export const continueList: Command = (writing) => {
  const { text, start } = writing;
  const [above, below] = [text.slice(0, start - 1), text.slice(start)];
  const from = above.lastIndexOf("\n") + 1;
  const line = above.slice(from);
  const lead = entry.exec(line)![0];
  if (!lead.trim()) return writing;
  if (line === lead && !/^.*\S/.test(below)) {
    const before = text.slice(0, from).replace(/([^\n])\n$/, "$1\n\n");
    return { text: before + below, start: before.length, end: before.length };
  }
  return insert(lead.replace(/\d+/, (place) => `${Number(place) + 1}`).replace(/\[[xX]\]/, "[ ]"))(writing);
};
