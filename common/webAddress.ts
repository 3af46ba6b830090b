import { textFormats } from "./formats.ts";

/** A host with a name of its own, as people write it without what the address begins with. */
const bare = /^([^\s/:@.?#]+\.)+[^\s/:@.?#\d][^\s/:@.?#]+(:\d+)?([/?#]\S*)?$/u;

/** The page on the web that somebody means. Whatever leads elsewhere, or would run in the browser, is none. */
export function webAddressOf(written?: string | null): string | undefined {
  const text = written?.trim() ?? "";
  const address = bare.test(text) ? `https://${text}` : text;
  return textFormats.url.test(address) && URL.canParse(address) ? address : undefined;
}
