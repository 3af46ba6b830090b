import { user } from "#common/records/user.ts";
import { pick, type Kind } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";

/** What everybody sees of a colleague: enough for a card with a name and a face. */
const card = ["id", "firstName", "middleName", "lastName", "avatar", "status", "positionId"];

export const userKind: Kind = {
  record: user,
  read: "users.module.read",
  reduce: (record) => ({ ...pick(record, card), readonly: true }),
  indexes: [["email_key"]],
};

export const users: Feature = { kinds: [userKind] };
