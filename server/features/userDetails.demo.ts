// Personal details of the demo company's employees. They depend on the index in the list, so they are always the same.
import { randomUUID } from "node:crypto";
import type { SpokenLanguage } from "#common/records/personRows.ts";
import type { Demo } from "../demo/demo.ts";
import { womensNames } from "./colleagues.demo.ts";
import { fillGenders } from "./genders.demo.ts";
import { fillLevels } from "./levels.demo.ts";
import { fillLocations } from "./locations.demo.ts";
import { fillSkills } from "./skills.demo.ts";
import { fillTags } from "./tags.demo.ts";
import type { Colleague } from "./users.demo.ts";

/** Women's first names in `users.demo.ts`. `womensNames` contains those in `colleagues.demo.ts`. */
const women =
  "Iryna Nataliia Sofia Мирослава Олена Христина Emma Соломія Kateryna Юлія Марʼяна Аліна Ганна Дарина Chloé Yana Polina Оксана Zlata Mia Вікторія Анастасія Уляна Lina";
/**
 * A first name that is in neither list gets the gender "Male" below, so a new woman's name must be
 * added to one of them.
 */
const femaleNames = new Set([...women.split(" "), ...womensNames]);
const streets = ["вул. Садова", "вул. Івана Франка", "вул. Зелена", "просп. Перемоги"];
const studies = [
  { university: "Київський національний університет", degree: "Магістр", specialty: "Прикладна математика" },
  { university: "Львівська політехніка", degree: "Бакалавр", specialty: "Комп’ютерні науки" },
  { university: "Uniwersytet Warszawski", degree: "Magister", specialty: "Psychologia" },
];

/** Languages by their two-letter codes, with levels from "1" for A1 to "7" for native speakers. */
function languagesOf(firstName: string, index: number): SpokenLanguage[] {
  // The pattern accepts only unaccented Latin capitals. Index 10 has a Latin name and matches,
  // index 15 has a Cyrillic one and does not.
  const isFromAbroad = /^[A-Z]/.test(firstName) && index % 5 === 0;
  // Others get a level from 3 to 6: index 7 gives 3 + 3 = 6, so nobody but those from abroad is a
  // native speaker of English.
  const english = { language_id: "en", language_range_id: isFromAbroad ? "7" : String(3 + (index % 4)) };
  const ukrainian = { language_id: "uk", language_range_id: isFromAbroad ? "3" : "7" };
  const spoken = isFromAbroad ? [english, ukrainian] : [ukrainian, english];
  // `ordering` is the position in `spoken`, which puts the native language first.
  return spoken.map((language, ordering) => ({ id: randomUUID(), ...language, ordering }));
}

function linksOf(job: string, nickname: string) {
  // This matches "Frontend engineer" but not "Engineering manager", which gets no link.
  if (job.endsWith("engineer")) return [{ platform: "gitHub", link: `https://github.com/${nickname}` }];
  return job === "Product designer" ? [{ platform: "behance", link: `https://www.behance.net/${nickname}` }] : [];
}

/** Returns a function that makes up the personal details of an employee. */
export function fillDetails(demo: Demo) {
  // The results of the other parts are fetched once here and shared by all calls of the returned
  // function.
  const { now } = demo;
  const genders = demo.resultOf(fillGenders);
  const levelAfter = demo.resultOf(fillLevels);
  const officeOf = demo.resultOf(fillLocations);
  const skillsOf = demo.resultOf(fillSkills);
  const tags = demo.resultOf(fillTags).users;
  return ({ firstName, job, months, index }: Omit<Colleague, "id">, nickname: string) => {
    const office = officeOf(index);
    // The country decides the phone prefix, the form of the address and the currency together.
    const isInUkraine = office.country === "UA";
    // The years in the company are rounded up and added to 24, so long service goes with a higher
    // age. With 14 months and index 3 this is 24 + 2 + 15 = 41 years before the current year.
    const birthYear = now.getUTCFullYear() - 24 - Math.ceil(months / 12) - ((index * 5) % 21);
    // `Date.UTC` carries surplus days into later months and years, so no range check is needed.
    // Index 46 adds 368 days and therefore lands in the year after `birthYear`.
    const birthday = new Date(Date.UTC(birthYear, now.getUTCMonth(), now.getUTCDate() + index * 8));
    // With 14 months and index 3 this is 900 + 300 + 150 = 1350. Some employees get a range that
    // starts at this amount instead, such as index 4.
    const amount = 900 + 100 * Math.floor(months / 4) + 50 * (index % 7);
    const hasChild = index % 4 === 1 || index % 16 === 0 || index < 4;
    return {
      genderId: genders[femaleNames.has(firstName) ? "Female" : "Male"],
      birthDate: birthday.toISOString().slice(0, 10),
      phone: isInUkraine ? `+38050${1_204_731 + ((index * 91_337) % 8_000_000)}` : `+48501${204_731 + ((index * 9_137) % 790_000)}`,
      country: office.country,
      city: office.city,
      address: isInUkraine ? `${streets[index % streets.length]}, ${3 + ((index * 7) % 80)}` : `ul. Polna ${3 + index}`,
      locationId: office.id,
      levelId: levelAfter(months),
      salary: index % 9 === 4 ? `${amount}-${amount + 400}` : String(amount),
      salaryCurrency: isInUkraine ? "USD" : "EUR",
      languages: languagesOf(firstName, index),
      skills: skillsOf(job, months),
      tags: tags.filter((_, tagIndex) => index % (5 + 2 * tagIndex) === 3),
      contacts: [{ type: "telegram", value: `@${nickname.replace(".", "_")}`, primary: true }],
      portfolios: linksOf(job, nickname),
      educations: [{ ...studies[index % studies.length], startYear: birthYear + 17, endYear: birthYear + 22 }],
      children: hasChild ? [{ name: "Софія", birthDate: `${2011 + (index % 13)}-04-17`, genderId: genders.Female }] : [],
      note: index === 7 ? "Would like to lead a team. We talk about it again in *autumn*." : null,
    };
  };
}
