import { calculated, declareRecord, links, many, text, type RecordOf } from "../record.ts";

/** An office. */
export const location = declareRecord(
  "location",
  {
    name: text({ required: true, max: 190, folded: true }),
    country: text({ required: true, max: 190 }),
    city: text({ max: 190, folded: true }),
    postalCode: text({ max: 12 }),
    address: text({ max: 190 }),
  },
  {
    users: many("user", "locationId"),
    /** The calendars of the days on which people there are off. */
    holidays: links("holiday"),
  },
  calculated<{
    usersCount: number;
    /** The user may look at it only. */
    readonly?: boolean;
  }>(),
);

export type Location = RecordOf<typeof location>;
