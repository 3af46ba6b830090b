import { calculated, declareRecord, links, many, text, type RecordOf } from "../record.ts";

/** Office. */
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
    /** Holiday calendars of the office. */
    holidays: links("holiday"),
  },
  calculated<{
    usersCount: number;
    /** The current user can only read it. */
    readonly?: boolean;
  }>(),
);

export type Location = RecordOf<typeof location>;
