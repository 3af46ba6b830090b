const maxLength = 60;

/** Returns the beginning of a Markdown text as plain text, used as the name of records that have none. */
export function excerpt(text: string): string {
  const lines = text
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
