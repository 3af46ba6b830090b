/** Text with its selection. For a cursor, start and end are equal. */
export type TextSelection = { text: string; start: number; end: number };
export type Command = (selection: TextSelection) => TextSelection;

const selectedText = ({ text, start, end }: TextSelection) => text.slice(start, end);

/** Excludes spaces at the ends of a selection, because markdown marks do not work next to them. */
function trimSelection(selection: TextSelection): TextSelection {
  const selected = selectedText(selection);
  if (!selected.trim()) return selection;
  return { ...selection, start: selection.end - selected.trimStart().length, end: selection.start + selected.trimEnd().length };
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
    const addedLength = replacement.length - (to - from);
    const shift = (position: number) => Math.max(from, position + addedLength);
    const selection =
      lines.length > 1 ? { start: from, end: from + replacement.length } : { start: shift(trimmed.start), end: shift(trimmed.end) };
    return { text: text.slice(0, from) + replacement + text.slice(to), ...selection };
  };

/** Cycles from plain text through the six heading levels. */
function cycleHeading(line: string) {
  const level = /^#{0,6}/.exec(line)![0].length;
  if (level === 0) return `# ${line}`;
  return level === 6 ? line.slice(level).trim() : `#${line}`;
}

/** Changes all lines except empty ones. A single line is changed even if it is empty, to start a list or heading there. */
const changeLines = (lines: string[], change: (line: string) => string) =>
  lines.map((line) => (line.trim() || lines.length === 1 ? change(line) : line));
const isQuote = (line: string) => line.startsWith(">");
/** Matches the indentation and list marker of a line, such as "  - " or "2. ". The marker may be missing. */
const anyMarker = /^(\s*)(?:(?:[-*+]|\d+[.)]) )?/;

/** Converts lines to a list, or a list with the same type of marker back to plain lines. */
const list = (existingMarker: RegExp, newMarkerOf: (count: number) => string) =>
  onLines((lines) => {
    const filledLines = lines.filter((line) => line.trim());
    const isList = filledLines.length > 0 && filledLines.every((line) => existingMarker.test(line));
    let count = 0;
    return changeLines(lines, (line) => line.replace(anyMarker, isList ? "$1" : `$1${newMarkerOf(++count)} `));
  });

/** Inserts a link or image. The selection becomes its text, or its URL if it is one; the missing part is selected. */
const reference =
  (prefix: "" | "!"): Command =>
  (original) => {
    const { text, start, end } = trimSelection(original);
    const selected = text.slice(start, end);
    const isUrl = /^\w+:\/\/\S+$/.test(selected);
    const [label, url] = isUrl ? ["", selected] : [selected, "https://"];
    const before = text.slice(0, start) + prefix;
    const labelStart = before.length + "[".length;
    const urlStart = labelStart + label.length + "](".length;
    const missingPart = label ? { start: urlStart, end: urlStart + url.length } : { start: labelStart, end: labelStart };
    return { text: `${before}[${label}](${url})${text.slice(end)}`, ...missingPart };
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
  heading: onLines((lines) => changeLines(lines, cycleHeading)),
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

/** Matches the quote signs, list marker and checkbox at the start of a line, such as "> - [x] " or "2. ". */
const entryPrefix = /^(?:> ?)*\s*(?:(?:[-*+]|\d+[.)]) +(?:\[[ xX]\] +)?)?/;

/**
 * Called after a line break. Continues the list or quote of the line above, or ends it if that line is an entry without text. The list then
 * ends with an empty line, because otherwise further text would belong to its last entry.
 */
export const continueList: Command = (selection) => {
  const { text, start } = selection;
  const [above, below] = [text.slice(0, start - 1), text.slice(start)];
  const from = above.lastIndexOf("\n") + 1;
  const line = above.slice(from);
  const prefix = entryPrefix.exec(line)![0];
  if (!prefix.trim()) return selection;
  const hasTextAfterCursor = /^.*\S/.test(below);
  if (line === prefix && !hasTextAfterCursor) {
    const before = text.slice(0, from).replace(/([^\n])\n$/, "$1\n\n");
    return { text: before + below, start: before.length, end: before.length };
  }
  const nextPrefix = prefix.replace(/\d+/, (number) => `${Number(number) + 1}`).replace(/\[[xX]\]/, "[ ]");
  return insert(nextPrefix)(selection);
};
