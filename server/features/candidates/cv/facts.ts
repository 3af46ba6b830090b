import { findPhoneNumbersInText, isSupportedCountry } from "libphonenumber-js/max";
import type { PortfolioPlatform } from "#common/kinds.ts";
import type { CvText } from "./text.ts";

/** What a CV tells of somebody, as far as it can be told for sure. */
export type CvFacts = {
  firstName: string | null;
  lastName: string | null;
  middleName: string | null;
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

const word = String.raw`\p{Lu}[\p{L}'’ʼ-]+`;
const nameLine = new RegExp(`^${word}(?: ${word}){1,2}$`, "u");
const headings = /^(curriculum|resume|résumé|cv|резюме|contacts?|profile|summary|about|контакт|про мене|обо мне)/i;
const patronymic = /(вич|вна|ьич|ична)$/i;

/** A CV begins with the name: two or three words in capitals or with capital letters. */
function readName(text: string) {
  const lines = text.split("\n").map((line) => line.replace(/\s+/g, " ").trim());
  const name = lines
    .filter(Boolean)
    .slice(0, 10)
    .find((line) => nameLine.test(line) && !headings.test(line));
  const words = name?.split(" ").map((part) => (part === part.toUpperCase() ? capital(part) : part)) ?? [];
  const [first = null, second = null, third = null] = words;
  if (third === null) return { firstName: first, middleName: null, lastName: second };
  // "Шевченко Тарас Григорович" begins with the surname
  return patronymic.test(third)
    ? { firstName: second, middleName: third, lastName: first }
    : { firstName: first, middleName: second, lastName: third };
}

const capital = (name: string) => name.toLowerCase().replace(/(^|-)\p{L}/gu, (letter) => letter.toUpperCase());

function readLinks({ text, links }: CvText): CvFacts["portfolios"] {
  const written = [...text.matchAll(/(?:https?:\/\/|www\.)[^\s<>"()]+|\b(?:[\w-]+\.)+(?:com|org|net)\/[^\s<>"()]+/gi)].map(
    ([link]) => link,
  );
  const whole = [...links, ...written].map((link) => (/^https?:/i.test(link) ? link : `https://${link}`).replace(/[.,;/]+$/, ""));
  // a link is often written in one way and leads in another
  const unlike = new Map(whole.toReversed().map((link) => [link.replace(/^https?:\/\/(www\.)?/i, "").toLowerCase(), link]));
  return [...unlike.values()]
    .toReversed()
    .filter((link) => URL.canParse(link) && link.length <= 190)
    .map((link) => {
      const host = new URL(link).hostname;
      return { platform: hosts.find(([known]) => host === known || host.endsWith(`.${known}`))?.[1] ?? "other", link };
    });
}

/** Numbers without a code are those of the company's country. */
export function factsOf(cv: CvText, country: string): CvFacts {
  const { text } = cv;
  const defaultCountry = isSupportedCountry(country) ? country : undefined;
  const [phone] = findPhoneNumbersInText(text, defaultCountry);
  return {
    ...readName(text),
    email: /[^\s@<>(),;:]+@[\w-]+(?:\.[\w-]+)+/.exec(text)?.[0] ?? null,
    phone: phone?.number.number ?? null,
    portfolios: readLinks(cv),
  };
}
