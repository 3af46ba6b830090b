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
const nameLine = new RegExp(`^${word}(?: (?:${word}|\\p{Lu}\\.))? ${word}$`, "u");
const label = /^(full name|name|curriculum vitae|cv|r[eé]sum[eé]|ім['’ʼ]я|піб|имя|фио|резюме)(?=[\s:]|$)[\s:]*/i;
/** What stands beside a name: a job, a phone number. */
const aside = /[\t,|•·/()]| [-–—] /;
const patronymic = /(вич|вна|ьич|ична)$/i;

/** Jobs, headings and places are written with capital letters, too. */
const noNames = new Set(
  `team lead software frontend front-end backend back-end fullstack full-stack product project sales marketing qa
  engineer developer designer manager analyst specialist director assistant accountant administrator architect consultant officer
  recruiter representative teacher tester trainee intern coordinator executive
  personal professional work contact contacts profile summary objective about information details data experience education skills
  languages university college school institute ukraine poland
  інженер інженерка розробник розробниця дизайнер дизайнерка менеджер менеджерка аналітик аналітикиня спеціаліст спеціалістка
  фахівець фахівчиня директор директорка бухгалтер бухгалтерка адміністратор адміністраторка
  особисті персональні контактні контакти дані інформація досвід роботи освіта навички мови про мене університет україна
  инженер разработчик менеджер аналитик специалист личные данные информация контакты опыт работы образование навыки обо мне украина`.split(
    /\s+/,
  ),
);
const isName = (line: string) => nameLine.test(line) && !line.split(" ").some((part) => noNames.has(part.toLowerCase()));

/** A CV begins with the name: two or three words in capitals or with capital letters, in one line or in two. */
function readName(text: string) {
  const lines = text
    .split("\n")
    .map((line) => line.trim().replace(label, "").split(aside)[0]!.replace(/\s+/g, " ").trim())
    .filter(Boolean)
    .slice(0, 10);
  const apart = lines.slice(0, 2);
  const name = [apart.some((line) => line.includes(" ")) ? "" : apart.join(" "), ...lines].find(isName);
  const words = name?.split(" ").map((part) => (part === part.toUpperCase() ? capital(part) : part)) ?? [];
  const [first = null, second = null, third = null] = words;
  if (third === null) return { firstName: first, middleName: null, lastName: second };
  // "Шевченко Тарас Григорович" begins with the surname
  return patronymic.test(third) && !patronymic.test(second!)
    ? { firstName: second, middleName: third, lastName: first }
    : { firstName: first, middleName: second, lastName: third };
}

const capital = (name: string) => name.toLowerCase().replace(/(^|-)\p{L}/gu, (letter) => letter.toUpperCase());

const isWeb = (link: string) => /^https?:/i.test(link);

function readLinks({ text, links }: CvText): CvFacts["portfolios"] {
  const written = [...text.matchAll(/(?:https?:\/\/|www\.)[^\s<>"()]+|\b(?:[\w-]+\.)+(?:com|org|net)\/[^\s<>"()]+/gi)].map(
    ([link]) => link,
  );
  const whole = [...links.filter(isWeb), ...written].map((link) => (isWeb(link) ? link : `https://${link}`).replace(/[.,;/]+$/, ""));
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
  // "Write to me" leads to an address
  const text = [cv.text, ...cv.links.filter((link) => !isWeb(link))].join("\n");
  const defaultCountry = isSupportedCountry(country) ? country : undefined;
  const [phone] = findPhoneNumbersInText(text, defaultCountry);
  return {
    ...readName(cv.text),
    email: /[^\s@<>(),;:|/"]+@[\w-]+(?:\.[\w-]+)+/.exec(text)?.[0] ?? null,
    phone: phone?.number.number ?? null,
    portfolios: readLinks(cv),
  };
}
