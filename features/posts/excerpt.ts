const maxLength = 60;

/** Returns the beginning of a Markdown text as plain text, used as the name of records that have none. */
export function excerpt(text: string): string {
  const line = text
    .replace(/!?\[([^\]]*)\]\([^)]*\)/g, "$1")
    .replace(/^[\s>#*+-]+|[*_~`]+/gm, "")
    .split("\n")
    .find((one) => one.trim());
  const plainText = line?.trim() ?? "";
  if (plainText.length <= maxLength) return plainText;
  return `${plainText.slice(0, maxLength).replace(/\s+\S*$/, "")}…`;
}
