const schemes = ["http:", "https:", "mailto:", "tel:"];

/** Whether an address that a user wrote may become a link or a picture. An address without a scheme is one of ours. */
export function isSafeAddress(address: string): boolean {
  const url = URL.parse(address, "https://here.invalid");
  return !!url && schemes.includes(url.protocol);
}

/**
 * A name or another text of a user's, to be put into a markdown text: all its signs stay signs, in markdown and in HTML.
 * They become character references, since HTML knows no backslashes. The empty comments keep addresses from turning into links.
 */
export const escapeMarkdown = (text: string) =>
  text.replace(/\s+/g, " ").replace(/[!-/:-@[-`{-~]/g, (sign) => `${/[.:@]/.test(sign) ? "<!---->" : ""}&#${sign.charCodeAt(0)};`);
