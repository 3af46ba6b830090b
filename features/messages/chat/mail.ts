/** Reads the alphabet that addresses have; what is no base64 makes it fail. */
export function decodeBase64Url(text: string): Uint8Array {
  const signs = atob(text.replaceAll("-", "+").replaceAll("_", "/"));
  return Uint8Array.from(signs, (sign) => sign.charCodeAt(0));
}

/** A letter as a page; fails where there is none. */
export function decodeMailHtml(raw: string): string {
  const html = new TextDecoder().decode(decodeBase64Url(raw));
  if (!html) throw new Error("reading error");
  return html;
}

/** What is shown of a letter among others: its text, or the first block of its page. */
export type MailBody = { text: string } | { html: string };

/** More than this would hold up the page that draws it; its words are there too. */
const mostHtml = 30_000;

/** Of a whole page only the words count. Anything else is a fragment, or no page at all. */
export function pickMailBody(decoded: string, message: string): MailBody {
  if (decoded.includes("<html") || decoded.length > mostHtml) return { text: message };
  return /<[a-z]/i.test(decoded) ? { html: decoded } : { text: decoded };
}
