// Where the people of the demo company can work, and when they are off there.
import type { Id } from "#common/api.ts";
import { holiday, holidayDay } from "#common/records/holiday.ts";
import { location } from "#common/records/location.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import type { Store } from "../engine/data/store.ts";
import { offices } from "./dictionaries.ts";

/** Month, day and name; people work on those that end with a star. */
const calendars = {
  "Свята України": [
    "01-01 Новий рік",
    "03-08 Міжнародний жіночий день",
    "05-01 День праці",
    "05-08 День пам’яті та перемоги",
    "06-28 День Конституції",
    "07-15 День Української Державності",
    "08-24 День Незалежності",
    "10-01 День захисників і захисниць",
    "12-25 Різдво Христове",
  ],
  "Święta w Polsce": [
    "01-01 Nowy Rok",
    "01-06 Trzech Króli",
    "05-01 Święto Pracy",
    "05-03 Święto Konstytucji",
    "08-15 Wniebowzięcie",
    "11-01 Wszystkich Świętych",
    "11-11 Święto Niepodległości",
    "12-24 Wigilia",
    "12-25 Boże Narodzenie",
    "12-26 Drugi dzień świąt",
  ],
  "Company days": ["02-29 Leap day breakfast *", "04-17 Birthday of the company", "09-13 Day of the programmer *"],
};
/**
 * Derived from the keys above, so a misspelt calendar name in `calendarsOf` fails type checking.
 */
type Calendar = keyof typeof calendars;

/**
 * Keyed by country code. Each country used in `sharedRooms` or `offices` needs an entry, because
 * `fillOffices` looks it up without a check and would throw. "Company days" stands in both lists,
 * so offices in both countries link to the same holiday record.
 */
const calendarsOf: Record<string, Calendar[]> = {
  UA: ["Свята України", "Company days"],
  PL: ["Święta w Polsce", "Company days"],
};

/** Rooms for those who are on the road or live elsewhere. Nobody works there for good. */
const sharedRooms = [
  ["UA", "Вінниця", "21050", "вул. Соборна, 34"],
  ["UA", "Дніпро", "49000", "просп. Дмитра Яворницького, 60"],
  ["UA", "Житомир", "10014", "вул. Київська, 9"],
  ["UA", "Запоріжжя", "69063", "просп. Соборний, 46"],
  ["UA", "Івано-Франківськ", "76018", "вул. Незалежності, 12"],
  ["UA", "Кропивницький", "25006", "вул. Дворцова, 28"],
  ["UA", "Луцьк", "43025", "вул. Лесі Українки, 19"],
  ["UA", "Миколаїв", "54001", "вул. Соборна, 7"],
  ["UA", "Одеса", "65026", "вул. Дерибасівська, 13"],
  ["UA", "Полтава", "36020", "вул. Соборності, 27"],
  ["UA", "Рівне", "33028", "вул. Соборна, 55"],
  ["UA", "Суми", "40000", "вул. Петропавлівська, 74"],
  ["UA", "Тернопіль", "46001", "бульв. Тараса Шевченка, 21"],
  ["UA", "Ужгород", "88000", "пл. Корятовича, 5"],
  ["UA", "Харків", "61057", "вул. Сумська, 17"],
  ["UA", "Хмельницький", "29000", "вул. Проскурівська, 40"],
  ["UA", "Черкаси", "18001", "бульв. Шевченка, 208"],
  ["UA", "Чернівці", "58002", "вул. Ольги Кобилянської, 31"],
  ["UA", "Чернігів", "14000", "просп. Миру, 44"],
  ["PL", "Gdańsk", "80-831", "ul. Długa 45"],
  ["PL", "Katowice", "40-014", "ul. Mariacka 20"],
  ["PL", "Kraków", "31-042", "Rynek Główny 12"],
  ["PL", "Lublin", "20-002", "Krakowskie Przedmieście 30"],
  ["PL", "Poznań", "61-772", "Stary Rynek 78"],
  ["PL", "Wrocław", "50-106", "Rynek 26"],
].map(([country, city, postalCode, address]) => ({ name: `Coworking ${city}`, country: country!, city, postalCode, address }));

/** Tells the ids of the offices that have people, by name. */
export function fillOffices(store: Store): Record<string, Id> {
  // Calendars are inserted before the offices, which link to them by the ids collected here.
  const ids: Record<string, Id> = {};
  for (const [name, days] of Object.entries(calendars)) {
    const holidayId = (ids[name] = store.insert(holiday, { name }));
    for (const entry of days) {
      // The title is matched lazily, so that a final " *" lands in its own group. "02-29 Leap day
      // breakfast *" gives "02-29", "Leap day breakfast" and " *"; without a star, the last group
      // is undefined.
      const [, day, title, star] = /^(\S+) (.*?)( \*)?$/.exec(entry)!;
      // 2000 is a leap year, so "2000-02-29" is a valid date.
      store.insert(holidayDay, { holidayId, day: `2000-${day}`, name: title!, workingDay: !!star });
    }
  }
  // the newest stand first in the list
  const made = [...sharedRooms, ...offices].map((office) => {
    const holidays = calendarsOf[office.country]!.map((name) => ids[name]);
    // Without an id, `readChange` treats the office as a new record: it adds defaults for omitted
    // fields and throws if a value is invalid. `writeChange` returns the new id, which completes
    // the pair of name and id.
    return [office.name, writeChange(store, location, readChange(store, location, { ...office, holidays }))];
  });
  // Shared rooms are included, for example as "Coworking Lublin". Names must be unique, since a
  // later office would replace the id of an earlier one.
  return Object.fromEntries(made);
}
