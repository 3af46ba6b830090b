const most = 60;

/** How a text begins, without the signs of its markdown: what something without a name goes by. */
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
