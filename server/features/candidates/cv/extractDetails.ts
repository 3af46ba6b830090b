import { findPhoneNumbersInText, isSupportedCountry } from "libphonenumber-js/max";
import type { PortfolioPlatform } from "#common/kinds.ts";
import { decode } from "../../../engine/http/query.ts";
import type { CvText } from "./lines.ts";
import { findName, type Name } from "./name.ts";
import { isEmailOf } from "./isEmailOf.ts";

/** Data that could be reliably extracted from a CV. */
export type CvDetails = Name & {
  email: string | null;
  phone: string | null;
  portfolios: { platform: PortfolioPlatform; link: string }[];
};

const hosts: [host: string, platform: PortfolioPlatform][] = [
  ["github.com", "gitHub"],
  ["gitlab.com", "gitLab"],
  ["bitbucket.org", "bitbucket"],
  ["figma.com", "figma"],
  ["dribbble.com", "dribbble"],
  ["behance.net", "behance"],
  ["linkedin.com", "linkedIn"],
  ["artstation.com", "artStation"],
  ["upwork.com", "upwork"],
  ["fiverr.com", "fiverr"],
  ["freelancer.com", "freelancer"],
  ["stackoverflow.com", "stackOverflow"],
  ["medium.com", "medium"],
];

/** Line breaks inside addresses in narrow columns, matched by the text before and after. */
const breaks = [
  // olena-|koval@mail.com
  /\n(?<=(?:^|\n)[a-z\d._+-]*[_+-]\n)(?=[a-z\d._+-]*@)/g,
  // olena@|mail.com, olena@ma|il.com, olena@mail|.com
  /\n(?<=[\w.+-]@[\w-]*\n)(?=[\w-]*\.[a-z])/g,
  // olena@mail.|com, olena@mail.c|om
  /\n(?<=[\w.+-]@[\w.-]+\.[a-z]?\n)(?=[a-z])/g,
  // olena@mail.co|m
  /\n(?<=@[\w.-]+\.(?:co|ne|or)\n)(?=[mtg](?:\n|$))/g,
  // olena|@mail.com
  /\n(?<=(?:^|\n)[a-z\d._+-]+\n)(?=@[\w-]+\.)/g,
  // linkedin.com/in/olena-|kovalenko
  /\n(?<=\.[a-z]{2,}\/\S*[-_/=]\n)(?=[a-z\d][^\s@]*(?:\n|$))/g,
];
const joinBrokenLines = (text: string) => breaks.reduce((joined, lineBreak) => joined.replace(lineBreak, ""), text);
/** Links in the text: "https://github.com/olena", "www.olena.com" or "github.com/olena". */
const writtenLink = /(?:https?:\/\/|www\.)[^\s<>"()]+|\b(?:[\w-]+\.)+(?:com|org|net)\/[^\s<>"()]+/gi;

const isWeb = (link: string) => /^https?:/i.test(link);

function readLinks(text: string, links: string[]): CvDetails["portfolios"] {
  const writtenLinks = [...text.matchAll(writtenLink)].map(([link]) => link);
  const urls = [...links.filter(isWeb), ...writtenLinks].map((link) => (isWeb(link) ? link : `https://${link}`).replace(/[.,;/]+$/, ""));
  // The same link can be written with and without "https://www.".
  const equalUrls = Map.groupBy(urls, (url) => url.replace(/^https?:\/\/(www\.)?/i, "").toLowerCase());
  return [...equalUrls.values()]
    .map(([link]) => link!)
    .filter((link) => URL.canParse(link) && link.length <= 190)
    .map((link) => ({ platform: platformOf(new URL(link).hostname), link }));
}

const platformOf = (hostname: string): PortfolioPlatform =>
  hosts.find(([host]) => hostname === host || hostname.endsWith(`.${host}`))?.[1] ?? "other";

/** Extracts the data. Phone numbers without a country code belong to the company's country. */
export function extractDetails({ lines, links }: CvText, country: string): CvDetails {
  const plainText = joinBrokenLines(lines.map(({ text }) => text).join("\n"));
  // Contacts can also be the target of a link such as "Write to me".
  const text = [...links.filter((link) => !isWeb(link)).map(decode), plainText].join("\n");
  const defaultCountry = isSupportedCountry(country) ? country : undefined;
  const [phone] = findPhoneNumbersInText(text, defaultCountry);
  const [email, emailStart] = findEmail(text);
  const name = findName(lines, email);
  // A long word above the email address is its first part if it resembles the name: olena.kova|lenko@mail.com
  const wordAbove = /(?:^|\n)([a-z\d._+-]{10,})\n$/i.exec(text.slice(0, emailStart))?.[1];
  const isFirstPart = wordAbove && isEmailOf([name.firstName, name.lastName].join(" "), wordAbove);
  const fullEmail = isFirstPart ? wordAbove + email : email;
  return {
    ...name,
    email: fullEmail || null,
    phone: phone?.number.number ?? null,
    portfolios: readLinks(plainText, links),
  };
}

function findEmail(text: string): [email: string, index: number] {
  const found = /[^\s@<>(),;:|/"]+@[\w-]+(?:\.[\w-]+)+/.exec(text);
  return [found?.[0] ?? "", found?.index ?? 0];
}
