// Where the people of the demo company can work.
import { location, type Location } from "#common/records/location.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillHolidays } from "./holidays.demo.ts";

const offices = [
  { name: "Kyiv", country: "UA", city: "Київ", postalCode: "01001", address: "вул. Хрещатик, 22" },
  { name: "Lviv", country: "UA", city: "Львів", postalCode: "79000", address: "пл. Ринок, 14" },
  { name: "Warsaw", country: "PL", city: "Warszawa", postalCode: "00-020", address: "ul. Chmielna 8" },
];

const calendarsOf: Record<string, string[]> = {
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
].map(([country, city, postalCode, address]) => ({ name: `Coworking ${city}`, country, city, postalCode, address }));

/** Tells the offices that have people. */
export function fillLocations(demo: Demo) {
  const { store } = demo;
  const calendars = demo.of(fillHolidays);
  const make = <Office extends Partial<Location>>(office: Office) => {
    const holidays = calendarsOf[office.country!]!.map((name) => calendars[name]);
    return { ...office, id: writeChange(store, location, readChange(store, location, { ...office, holidays })) };
  };
  // the newest stand first in the list
  for (const room of sharedRooms) make(room);
  return offices.map((office) => make(office));
}
