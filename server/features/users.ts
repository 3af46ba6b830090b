import { usersChildren, usersContact, usersEducation, usersPortfolio, usersSkill } from "#common/records/userRows.ts";
import { commentEmployee } from "#common/records/added/users.ts";
import type { Permission } from "#common/permissions/index.ts";
import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { answerOne } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { commentsOn } from "./comments/public.ts";
import { changes } from "./users/changes.ts";
import { dismissal } from "./users/dismissal.ts";
import { announceUser, userByEmail, userKind } from "./users/kind.ts";
import { newcomers } from "./users/newcomers.ts";
import { canChangeUser, canReadUser } from "./users/permissions.ts";
import { userSettings } from "./users/settings.ts";
import { answerPeople, widgets } from "./users/widgets.ts";

/** Checks whether an e-mail address is taken. Only for users who may read or enter addresses. */
function answerByEmail(call: Call) {
  const { store, person, params } = call;
  const found = person.canAny(keys) ? userByEmail(store, params.address!) : undefined;
  return found ? answerOne(call, userKind, found.id) : { data: {}, result: null };
}
const keys: Permission[] = [
  "users.module.write",
  "users.other.invite",
  "users.information.general.other.read",
  "users.information.general.other.write",
];

/** Files can also be changed elsewhere, with the same permission. */
const served: Resource<typeof user> = { ...userKind, write: canChangeUser, event: announceUser };

/** Comments on an employee, which the employee cannot see. */
const beside = commentsOn("users", commentEmployee, ({ person, store }, id) => ({
  read: person.can("users.comments.read") && canReadUser(person, store.get(user, id)!, store),
  write: person.can("users.comments.write"),
  removeOthers: person.can("users.comments.other.delete"),
  isAboutSelf: id === person.id,
}));

export const users: Feature = {
  kinds: [
    served,
    { record: usersContact },
    { record: usersPortfolio },
    { record: usersEducation },
    { record: usersChildren, brings: ["gender"] },
    { record: usersSkill, brings: ["skill", "range"] },
  ],
  routes: [
    signedIn("GET", "/users/common", answerPeople),
    signedIn("GET", "/users/common/:id", (call) => answerOne(call, userKind, call.params.id!)),
    signedIn("GET", "/users/email/:address", answerByEmail),
    ...changes,
    ...newcomers,
    ...widgets,
  ],
  jobs: { "users.dismissal": dismissal },
  settings: userSettings,
  extensions: [beside],
};
