/** Decodes URL-safe base64. Throws if the text is invalid. */
export function decodeBase64Url(text: string): Uint8Array {
  const characters = atob(text.replaceAll("-", "+").replaceAll("_", "/"));
  return Uint8Array.from(characters, (character) => character.charCodeAt(0));
}

/** Decodes the HTML of an email. Throws if there is none. */
export function decodeMailHtml(raw: string): string {
  const html = new TextDecoder().decode(decodeBase64Url(raw));
  if (!html) throw new Error("reading error");
  return html;
}

/** What a chat shows of an email: its text, or HTML, of which only the first block is rendered. */
export type MailBody = { text: string } | { html: string };

/** Longer HTML would block the page, so the email's text is shown instead. */
const maxHtmlLength = 30_000;

/** Returns what a chat shows of a decoded email. Complete HTML documents and long HTML are replaced by `text`. */
export function pickMailBody(decoded: string, text: string): MailBody {
  if (decoded.includes("<html") || decoded.length > maxHtmlLength) return { text };
  return /<[a-z]/i.test(decoded) ? { html: decoded } : { text: decoded };
}

/**
 * Corrects links within an email, such as `<a href="#part">`, which its frame would resolve against the client's URL. A match ends at the next
 * tag, since an email with many unclosed tags would otherwise block the page for seconds.
 */
export const fixAnchors = (html: string) => html.replace(/(<a\s[^<>]*?href\s*=\s*["']?)#/gi, "$1about:srcdoc#");
