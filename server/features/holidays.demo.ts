/*
 * Fills the demo with holiday calendars: each key becomes a holiday record, and each text entry
 * becomes one of its days. The entries are split by a regular expression, so they must keep their
 * layout.
 */
import { holiday, holidayDay } from "#common/records/holiday.ts";
import type { Demo } from "../demo/demo.ts";

/** Month, day and name. An asterisk marks working days. */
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

export function fillHolidays(demo: Demo) {
  const ids = demo.insertNamed(holiday, Object.fromEntries(Object.keys(calendars).map((name) => [name, {}])));
  for (const [name, days] of Object.entries(calendars))
    for (const entry of days) {
      // "02-29 Leap day breakfast *" gives "02-29", "Leap day breakfast" and " *", which is stored
      // as 2000-02-29 with `workingDay` true. The name is matched lazily, as it would otherwise
      // swallow the asterisk.
      const [, day, title, star] = /^(\S+) (.*?)( \*)?$/.exec(entry)!;
      demo.store.insert(holidayDay, { holidayId: ids[name]!, day: `2000-${day}`, name: title!, workingDay: !!star });
    }
  return ids;
}
