import { textFormats } from "./formats.ts";

/** Host name without protocol, optionally with port and path. */
const bare = /^([^\s/:@.?#]+\.)+[^\s/:@.?#\d][^\s/:@.?#]+(:\d+)?([/?#]\S*)?$/u;

/** Returns the web page that a text refers to, or undefined for other protocols, including those that run scripts. */
export function webAddressOf(written?: string | null): string | undefined {
  const text = written?.trim() ?? "";
  const address = bare.test(text) ? `https://${text}` : text;
  return textFormats.url.test(address) && URL.canParse(address) ? address : undefined;
}
