const schemes = ["http:", "https:", "mailto:", "tel:"];
const ownOrigin = "https://here.invalid";

/** Adds the protocol that a user left out: "https:" to "www.example.com/page", and "mailto:" to "ann@example.com". */
export function completeUrl(text: string): string {
  const isEmail = /^[^\s/?#:@]+@[^\s/?#:@]+$/.test(text);
  if (isEmail) return `mailto:${text}`;
  // Such as "mailto:" or "tel:112", but not the port in "example.com:8080/page".
  const hasScheme = /^(tel|sms):|^[a-z][a-z\d+.-]*:(?!\d+(\/|$))/i.test(text);
  // Such as "/page", "#block" or "../page".
  const isRelative = /^[/\\#?.]/.test(text);
  return hasScheme || isRelative ? text : `https://${text}`;
}

/** Checks whether a URL written by a user can be used for a link or an image. URLs without a protocol are relative to the client. */
export function isSafeUrl(value: string): boolean {
  const url = URL.parse(value, ownOrigin);
  return !!url && schemes.includes(url.protocol);
}

/** Checks whether a safe URL belongs to another site. Like browsers, it treats backslashes as slashes and ignores whitespace. */
export function isExternalUrl(value: string): boolean {
  const url = URL.parse(value, ownOrigin);
  return !!url && /^https?:$/.test(url.protocol) && url.origin !== ownOrigin;
}

/** Checks whether a text may contain HTML. */
export const hasTags = (text: string) => /<[a-z/!?]/i.test(text);

/** Matches a line with 60 levels of quotes and lists, such as "> > - 1. …". */
const deepNesting = /^(?:[ \t]*(?:>|(?:[-+*]|\d{1,9}[.)])[ \t])){60}/m;
const maxMarksInParagraph = 2000;

/** Checks for excessive nesting or formatting, which would block rendering for seconds. */
export const isTooComplex = (text: string) =>
  deepNesting.test(text) || text.split(/\n\s*\n/).some((paragraph) => paragraph.split(/[*_~]/).length > maxMarksInParagraph);

const asciiPunctuation = /[!-/:-@[-`{-~]/g;

/** Escapes text for use in markdown and HTML. Uses character references such as "&#42;", since HTML has no backslash escapes. */
export const escapeMarkdown = (text: string) =>
  text.replace(/\s+/g, " ").replace(asciiPunctuation, (sign) => {
    // Without the empty comment, URLs and emails would become links.
    const linkBreaker = /[.:@]/.test(sign) ? "<!---->" : "";
    return `${linkBreaker}&#${sign.charCodeAt(0)};`;
  });

/** Checks for a single line without markup, which needs no rendering. */
export const isPlainText = (text: string) => /^\p{L}[\p{L}\p{M}\p{N} ,.:;!?()%'’"“”«»–—…-]*$/u.test(text) && !/www\./i.test(text);
