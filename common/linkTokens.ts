/** Matches the tokens of links to forms and tests, also in the encoded URLs of redirects: "?to=https%3A%2F%2Fvorkan.test%2Fqna-form%2F…". */
const tokenPattern = /(?<=\/qna-(?:form|question)\/|%2fqna-(?:form|question)%2f)[\w-]{43}/gi;

/** Hides the tokens of links in the text of an email, because anybody with a complete link can answer in the recipient's name. */
export const hideLinkTokens = (text: string, isHidden: (token: string) => boolean = () => true): string =>
  text.replace(tokenPattern, (token) => (isHidden(token) ? "***" : token));
