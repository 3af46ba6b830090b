const most = 60;

/** Returns the beginning of a Markdown text as plain text, used as the name of records that have none. */
export function excerpt(text: string): string {
  const line = text
    .replace(/!?\[([^\]]*)\]\([^)]*\)/g, "$1")
    .replace(/^[\s>#*+-]+|[*_~`]+/gm, "")
    .split("\n")
    .find((one) => one.trim());
  const words = line?.trim() ?? "";
  if (words.length <= most) return words;
  return `${words.slice(0, most).replace(/\s+\S*$/, "")}…`;
}
