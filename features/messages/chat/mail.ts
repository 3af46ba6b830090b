/** Decodes URL-safe base64. Throws if the text is invalid. */
export function decodeBase64Url(text: string): Uint8Array {
  const signs = atob(text.replaceAll("-", "+").replaceAll("_", "/"));
  return Uint8Array.from(signs, (sign) => sign.charCodeAt(0));
}

/** Decodes the HTML of a letter. Throws if there is none. */
export function decodeMailHtml(raw: string): string {
  const html = new TextDecoder().decode(decodeBase64Url(raw));
  if (!html) throw new Error("reading error");
  return html;
}

/** The part of a letter shown in a chat: its text, or the first block of its HTML. */
export type MailBody = { text: string } | { html: string };

/** Maximum length of HTML; longer letters would block the page, so their text is shown instead. */
const mostHtml = 30_000;

/** Returns the text of complete documents. Anything else is an HTML fragment, or no HTML at all. */
export function pickMailBody(decoded: string, message: string): MailBody {
  if (decoded.includes("<html") || decoded.length > mostHtml) return { text: message };
  return /<[a-z]/i.test(decoded) ? { html: decoded } : { text: decoded };
}
