const maxLength = 60;
/** Much longer than the beginning with its markup. The rest of a long text would only take time. */
const maxRead = 2000;

/** Returns the beginning of a Markdown text as plain text, used as the name of records that have none. */
export function excerpt(text: string): string {
  const lines = text
    .trimStart()
    .slice(0, maxRead)
    // "[text](url)" and "![text](url)" become "text"
    .replace(/!?\[([^\]]*)\]\([^)]*\)/g, "$1")
    // removes "# ", "> " and "- " at the start of lines, and "**", "_", "~~" and "`" anywhere
    .replace(/^[\s>#*+-]+|[*_~`]+/gm, "")
    .split("\n");
  const firstLine = lines.find((line) => line.trim())?.trim() ?? "";
  if (firstLine.length <= maxLength) return firstLine;
  const withoutLastWord = firstLine.slice(0, maxLength).replace(/\s+\S*$/, "");
  return `${withoutLastWord}…`;
}
