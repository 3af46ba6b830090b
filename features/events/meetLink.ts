import { textFormats } from "#common/formats.ts";

/** Where a meeting's link leads. What a browser could run instead of opening it leads nowhere. */
export function addressOfLink(link?: string | null): string | undefined {
  const text = link?.trim() ?? "";
  if (textFormats.url.test(text)) return text;
  return textFormats.site.test(text) ? `https://${text}` : undefined;
}
