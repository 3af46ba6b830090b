/**
 * Matches the tokens of links to forms and tests, also in the encoded URLs of redirects: "?to=https%3A%2F%2Fvorkan.test%2Fqna-form%2F…". Each
 * further redirect encodes the percent signs again: "%252F".
 */
const tokenPattern = /(?<=(?:\/|%(?:25)*2f)qna-(?:form|question)(?:\/|%(?:25)*2f))[\w-]{43}/gi;

/** Hides the tokens of links in the text of an email, because anybody with a complete link can answer in the recipient's name. */
export const hideLinkTokens = (text: string, isHidden: (token: string) => boolean = () => true): string =>
  text.replace(tokenPattern, (token) => (isHidden(token) ? "***" : token));
