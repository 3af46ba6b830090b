import { findPhoneNumbersInText, isSupportedCountry } from "libphonenumber-js/max";
import type { PortfolioPlatform } from "#common/kinds.ts";
import type { CvText } from "./lines.ts";
import { findName, type Name } from "./name.ts";
import { isOwner } from "./owner.ts";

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
const joinBrokenLines = (text: string) => breaks.reduce((joined, found) => joined.replace(found, ""), text);

const isWeb = (link: string) => /^https?:/i.test(link);

function readLinks(text: string, links: string[]): CvDetails["portfolios"] {
  const writtenLinks = [...text.matchAll(/(?:https?:\/\/|www\.)[^\s<>"()]+|\b(?:[\w-]+\.)+(?:com|org|net)\/[^\s<>"()]+/gi)].map(
    ([link]) => link,
  );
  const urls = [...links.filter(isWeb), ...writtenLinks].map((link) => (isWeb(link) ? link : `https://${link}`).replace(/[.,;/]+$/, ""));
  // The text and target of a link can differ.
  const uniqueUrls = new Map(urls.toReversed().map((link) => [link.replace(/^https?:\/\/(www\.)?/i, "").toLowerCase(), link]));
  return [...uniqueUrls.values()]
    .toReversed()
    .filter((link) => URL.canParse(link) && link.length <= 190)
    .map((link) => {
      const host = new URL(link).hostname;
      return { platform: hosts.find(([known]) => host === known || host.endsWith(`.${known}`))?.[1] ?? "other", link };
    });
}

/** Extracts the data. Phone numbers without a country code belong to the company's country. */
export function extractDetails({ lines, links }: CvText, country: string): CvDetails {
  const plainText = joinBrokenLines(lines.map(({ text }) => text).join("\n"));
  // Adds link targets, such as the address behind "Write to me".
  const text = [...links.filter((link) => !isWeb(link)), plainText].join("\n");
  const defaultCountry = isSupportedCountry(country) ? country : undefined;
  const [phone] = findPhoneNumbersInText(text, defaultCountry);
  const [email, emailStart] = findEmail(text);
  const name = findName(lines, email);
  // Joins a long word above the address if it matches the same person: olena.kova|lenko@mail.com
  const above = /(?:^|\n)([a-z\d._+-]{10,})\n$/i.exec(text.slice(0, emailStart))?.[1];
  const isBroken = above && isOwner([name.firstName, name.lastName].join(" "), above);
  return {
    ...name,
    email: (isBroken ? above : "") + email || null,
    phone: phone?.number.number ?? null,
    portfolios: readLinks(plainText, links),
  };
}

function findEmail(text: string): [email: string, index: number] {
  const found = /[^\s@<>(),;:|/"]+@[\w-]+(?:\.[\w-]+)+/.exec(text);
  return [found?.[0] ?? "", found?.index ?? 0];
}
