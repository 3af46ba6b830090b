import { role } from "#common/records/role.ts";
import { pick } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";

/** The keys that pickers and menus test on other people's roles. */
const known = ["owner", "all", "recruiter"];

export const roles: Feature = {
  kinds: [
    {
      record: role,
      read: "roles.module.read",
      reduce: (record) => ({
        ...pick(record, ["id", "name"]),
        permissions: (record.permissions as string[]).filter((key) => known.includes(key)),
      }),
    },
  ],
};
