/** Text with its selection. For a cursor, start and end are equal. */
export type TextSelection = { text: string; start: number; end: number };
export type Command = (selection: TextSelection) => TextSelection;

const selectedText = ({ text, start, end }: TextSelection) => text.slice(start, end);

/** Excludes spaces at the ends of a selection, because markdown marks do not work next to them. */
function trimSelection(selection: TextSelection): TextSelection {
  const selected = selectedText(selection);
  if (!selected.trim()) return selection;
  const [start, end] = [selection.end - selected.trimStart().length, selection.start + selected.trimEnd().length];
  return { ...selection, start, end };
}

/** Adds marks around the selection, or removes existing ones. */
const surround =
  (open: string, close = open): Command =>
  ({ text, start, end }) => {
    const [before, selected, after] = [text.slice(0, start), text.slice(start, end), text.slice(end)];
    const isMarked = before.endsWith(open) && after.startsWith(close);
    const head = isMarked ? before.slice(0, -open.length) : before + open;
    const tail = isMarked ? after.slice(close.length) : close + after;
    return { text: head + selected + tail, start: head.length, end: head.length + selected.length };
  };

/** Returns the complete lines that the selection touches. */
function linesOf({ text, start, end }: TextSelection): TextSelection {
  return { text, start: text.slice(0, start).lastIndexOf("\n") + 1, end: `${text}\n`.indexOf("\n", end) };
}

/** Changes the start of lines. In a single line, the cursor keeps its position; several lines stay selected. */
const onLines =
  (change: (lines: string[]) => string[]): Command =>
  (original) => {
    const trimmed = trimSelection(original);
    const { text, start: from, end: to } = linesOf(trimmed);
    const lines = text.slice(from, to).split("\n");
    const changed = change(lines);
    const replacement = changed.join("\n");
    const shift = (position: number) => Math.max(from, position + replacement.length - (to - from));
    const selection =
      lines.length > 1 ? { start: from, end: from + replacement.length } : { start: shift(trimmed.start), end: shift(trimmed.end) };
    return { text: text.slice(0, from) + replacement + text.slice(to), ...selection };
  };

/** Cycles from plain text through the six heading levels. */
function cycleHeading(line: string) {
  const level = /^#*/.exec(line)![0].length;
  if (!level) return `# ${line}`;
  const raised = "#".repeat((level + 1) % 7) + line.slice(level);
  return level === 6 ? raised.trim() : raised;
}

/** Skips empty lines between others. */
const isEntry = (line: string, _: number, lines: string[]) => !!line.trim() || lines.length === 1;
const isQuote = (line: string) => line.startsWith(">");
const anyMarker = /^(\s*)(?:(?:[-*+]|\d+[.)]) )?/;

const list = (marker: RegExp, markerOf: (count: number) => string) =>
  onLines((lines) => {
    const isList = lines.filter(isEntry).every((line) => marker.test(line));
    let count = 0;
    return lines.map((line, ...rest) =>
      isEntry(line, ...rest) ? line.replace(anyMarker, isList ? "$1" : `$1${markerOf(++count)} `) : line,
    );
  });

/** Inserts a link or image. The selection becomes its text, or its URL if it is one; the missing part is selected. */
const reference =
  (prefix: "" | "!"): Command =>
  (original) => {
    const { text, start, end } = trimSelection(original);
    const selected = text.slice(start, end);
    const [label, url] = /^\w+:\/\/\S+$/.test(selected) ? ["", selected] : [selected, "https://"];
    const before = text.slice(0, start) + prefix;
    const from = before.length + (label ? label.length + 3 : 1);
    return { text: `${before}[${label}](${url})${text.slice(end)}`, start: from, end: label ? from + url.length : from };
  };

const codeBlock = surround("```\n", "\n```");
const inlineCode = surround("`");
const mark = (sign: string): Command => {
  const toggle = surround(sign);
  return (selection) => toggle(trimSelection(selection));
};

/** Commands of the toolbar. */
export const commands = {
  bold: mark("**"),
  italic: mark("*"),
  strikethrough: mark("~~"),
  heading: onLines((lines) => lines.map((line, ...rest) => (isEntry(line, ...rest) ? cycleHeading(line) : line))),
  quote: onLines((lines) =>
    lines.every(isQuote) ? lines.map((line) => line.slice(1)) : lines.map((line) => (isQuote(line) ? line : `> ${line}`)),
  ),
  code: (selection: TextSelection) => {
    const selected = trimSelection(selection);
    return selectedText(selected).includes("\n") ? codeBlock(linesOf(selected)) : inlineCode(selected);
  },
  "unordered-list": list(/^\s*[-*+] /, () => "-"),
  "ordered-list": list(/^\s*\d+[.)] /, (count) => `${count}.`),
  link: reference(""),
  image: reference("!"),
} satisfies Record<string, Command>;

/** Inserts text after the selection, and moves the cursor to its end. */
export const insert =
  (inserted: string): Command =>
  ({ text, end }) => ({ text: text.slice(0, end) + inserted + text.slice(end), start: end + inserted.length, end: end + inserted.length });

const entryPrefix = /^(?:> ?)*\s*(?:(?:[-*+]|\d+[.)]) +(?:\[[ xX]\] +)?)?/;

/**
 * Continues the list or quote of the previous line after a line break, or ends it if that line was empty. An empty line follows, because
 * otherwise further text would belong to the last entry.
 */
export const continueList: Command = (selection) => {
  const { text, start } = selection;
  const [above, below] = [text.slice(0, start - 1), text.slice(start)];
  const from = above.lastIndexOf("\n") + 1;
  const line = above.slice(from);
  const prefix = entryPrefix.exec(line)![0];
  if (!prefix.trim()) return selection;
  if (line === prefix && !/^.*\S/.test(below)) {
    const before = text.slice(0, from).replace(/([^\n])\n$/, "$1\n\n");
    return { text: before + below, start: before.length, end: before.length };
  }
  return insert(prefix.replace(/\d+/, (count) => `${Number(count) + 1}`).replace(/\[[xX]\]/, "[ ]"))(selection);
};
