import { location } from "#common/records/location.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillHolidays } from "./holidays.demo.ts";

/** Offices of the demo company, with their share of employees in twelfths. */
const offices = [
  { share: 4, name: "Kyiv", country: "UA", city: "Київ", postalCode: "01001", address: "вул. Хрещатик, 22" },
  { share: 3, name: "Lviv", country: "UA", city: "Львів", postalCode: "79000", address: "пл. Ринок, 14" },
  { share: 2, name: "Warsaw", country: "PL", city: "Warszawa", postalCode: "00-020", address: "ul. Chmielna 8" },
  { share: 1, name: "Odesa", country: "UA", city: "Одеса", postalCode: "65026", address: "вул. Дерибасівська, 13" },
  { share: 1, name: "Dnipro", country: "UA", city: "Дніпро", postalCode: "49000", address: "просп. Дмитра Яворницького, 60" },
  { share: 1, name: "Kraków", country: "PL", city: "Kraków", postalCode: "31-042", address: "Rynek Główny 12" },
];

const calendarsOf: Record<string, string[]> = {
  UA: ["Свята України", "Company days"],
  PL: ["Święta w Polsce", "Company days"],
};

/** Number of employees with a demo account. They are the first in the list, and share an office. */
const demoAccountsCount = 4;

/** Creates the offices. Returns a function that returns an employee's office by their index in the list of employees. */
export function fillLocations(demo: Demo) {
  const { store } = demo;
  const calendars = demo.resultOf(fillHolidays);
  const twelfths = offices.flatMap(({ share, ...office }) => {
    const holidays = calendarsOf[office.country]!.map((name) => calendars[name]);
    const id = writeChange(store, location, readChange(store, location, { ...office, holidays }));
    return Array.from({ length: share }, () => ({ ...office, id }));
  });
  // steps of 5 put employees who follow each other in the list into different offices
  return (index: number) => twelfths[index < demoAccountsCount ? 0 : (index * 5) % twelfths.length]!;
}
