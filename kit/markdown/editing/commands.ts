/** Text with its selection. For a cursor, start and end are equal. */
export type Writing = { text: string; start: number; end: number };
export type Command = (writing: Writing) => Writing;

const chosenIn = ({ text, start, end }: Writing) => text.slice(start, end);

/** Excludes spaces at the ends of a selection, because markdown marks do not work next to them. */
function tighten(writing: Writing): Writing {
  const chosen = chosenIn(writing);
  if (!chosen.trim()) return writing;
  const [start, end] = [writing.end - chosen.trimStart().length, writing.start + chosen.trimEnd().length];
  return { ...writing, start, end };
}

/** Adds marks around the selection, or removes existing ones. */
const surround =
  (open: string, close = open): Command =>
  ({ text, start, end }) => {
    const [before, chosen, after] = [text.slice(0, start), text.slice(start, end), text.slice(end)];
    const isMarked = before.endsWith(open) && after.startsWith(close);
    const head = isMarked ? before.slice(0, -open.length) : before + open;
    const tail = isMarked ? after.slice(close.length) : close + after;
    return { text: head + chosen + tail, start: head.length, end: head.length + chosen.length };
  };

/** Returns the complete lines that the selection touches. */
function linesOf({ text, start, end }: Writing): Writing {
  return { text, start: text.slice(0, start).lastIndexOf("\n") + 1, end: `${text}\n`.indexOf("\n", end) };
}

/** Changes the start of lines. In a single line, the cursor keeps its position; several lines stay selected. */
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

/** Cycles from plain text through the six heading levels. */
function raise(line: string) {
  const level = /^#*/.exec(line)![0].length;
  if (!level) return `# ${line}`;
  const raised = "#".repeat((level + 1) % 7) + line.slice(level);
  return level === 6 ? raised.trim() : raised;
}

/** Skips empty lines between others. */
const isEntry = (line: string, _: number, lines: string[]) => !!line.trim() || lines.length === 1;
const isQuote = (line: string) => line.startsWith(">");
const anyMarker = /^(\s*)(?:(?:[-*+]|\d+[.)]) )?/;

const list = (marker: RegExp, markerOf: (place: number) => string) =>
  onLines((lines) => {
    const isList = lines.filter(isEntry).every((line) => marker.test(line));
    let place = 0;
    return lines.map((line, ...at) => (isEntry(line, ...at) ? line.replace(anyMarker, isList ? "$1" : `$1${markerOf(++place)} `) : line));
  });

/** Inserts a link or image. The selection becomes its text, or its URL if it is one; the missing part is selected. */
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

/** Commands of the toolbar. */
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

/** Inserts text behind the selection, and moves the cursor behind it. */
export const insert =
  (words: string): Command =>
  ({ text, end }) => ({ text: text.slice(0, end) + words + text.slice(end), start: end + words.length, end: end + words.length });

const entry = /^(?:> ?)*\s*(?:(?:[-*+]|\d+[.)]) +(?:\[[ xX]\] +)?)?/;

/**
 * Continues the list or quote of the previous line after a line break, or ends it if that line was empty. An empty line follows, because
 * otherwise further text would belong to the last entry.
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
