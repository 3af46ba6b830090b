const schemes = ["http:", "https:", "mailto:", "tel:"];
const here = "https://here.invalid";

/** Whether an address that a user wrote may become a link or a picture. An address without a scheme is one of ours. */
export function isSafeAddress(address: string): boolean {
  const url = URL.parse(address, here);
  return !!url && schemes.includes(url.protocol);
}

/** Whether a safe address leads to another site. To browsers a backslash is a slash, and blanks within are nothing. */
export function isExternalUrl(address: string): boolean {
  const url = URL.parse(address, here);
  return !!url && /^https?:$/.test(url.protocol) && url.origin !== here;
}

/** Whether anything in a text could be HTML. */
export const hasTags = (text: string) => /<[a-z/!?]/i.test(text);

/** Quotes or lists in each other, or marks in one paragraph, that nobody means. Drawing them would hold the page up for seconds. */
export const isTooDeep = (text: string) =>
  /^(?:[ \t]*(?:>|(?:[-+*]|\d{1,9}[.)])[ \t])){60}/m.test(text) ||
  text.split(/\n\s*\n/).some((paragraph) => paragraph.split(/[*_~]/).length > 2000);

/**
 * A name or another text of a user's, to be put into a markdown text: all its signs stay signs, in markdown and in HTML.
 * They become character references, since HTML knows no backslashes. The empty comments keep addresses from turning into links.
 */
export const escapeMarkdown = (text: string) =>
  text.replace(/\s+/g, " ").replace(/[!-/:-@[-`{-~]/g, (sign) => `${/[.:@]/.test(sign) ? "<!---->" : ""}&#${sign.charCodeAt(0)};`);

/** One line of words without any mark: there is nothing to format, and so nothing to wait for. */
export const isPlainText = (text: string) => /^\p{L}[\p{L}\p{M}\p{N} ,.:;!?()%'’"“”«»–—…-]*$/u.test(text) && !/www\./i.test(text);
