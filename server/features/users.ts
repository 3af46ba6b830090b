/*
 * Assembles everything the server needs to handle employees into one feature object: record kinds,
 * routes, a job, settings and an extension for comments. Single records are answered through
 * `recordResponse` with `userKind`, whereas lists and changes come from imported handlers. Rights
 * to comments are worked out for each call from the caller's permissions and the employee
 * concerned.
 */
import { usersChildren, usersContact, usersEducation, usersPortfolio, usersSkill } from "#common/records/userRows.ts";
import { commentEmployee } from "#common/records/added/users.ts";
import type { Permission } from "#common/permissions/index.ts";
import { user } from "#common/records/user.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { recordResponse } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { commentsOn } from "./comments/public.ts";
import { changes } from "./users/changes.ts";
import { dismissal } from "./users/dismissal.ts";
import { earlierEmploymentKind } from "./users/earlierEmployments.ts";
import { broadcastUser, userByEmail, userKind } from "./users/kind.ts";
import { newcomers } from "./users/newcomers.ts";
import { canChangeUser, canReadUser } from "./users/permissions.ts";
import { userSettings } from "./users/settings.ts";
import { peopleResponse, widgets } from "./users/widgets.ts";

/** Checks whether an e-mail address is taken. Only for users who may read or enter addresses. */
function userByEmailResponse(call: Call) {
  const { store, person, params } = call;
  // Callers without any of these permissions skip the lookup and get the same empty result as for
  // a free address, so the answer does not tell them whether it is taken.
  const found = person.canAny(emailPermissions) ? userByEmail(store, params.address!) : undefined;
  return found ? recordResponse(call, userKind, found.id) : { data: {}, result: null };
}
/**
 * Read only when a request arrives, after the module has loaded, so it can stand below the
 * function that uses it.
 */
const emailPermissions: Permission[] = [
  "users.module.write",
  "users.other.invite",
  "users.information.general.other.read",
  "users.information.general.other.write",
];

/** `write` decides who can change the files of an employee, also in the file manager. */
const userResource: Resource<typeof user> = { ...userKind, write: canChangeUser, event: broadcastUser };

/** Comments on an employee, which the employee cannot see. */
const employeeComments = commentsOn("users", commentEmployee, ({ person, store }, id) => ({
  read: person.can("users.comments.read") && canReadUser(person, store.get(user, id)!, store),
  write: person.can("users.comments.write"),
  removeOthers: person.can("users.comments.other.delete"),
  isAboutSelf: id === person.id,
}));

/**
 * The kind registered here is `userResource`, with the write rule and the event; the read handlers
 * pass plain `userKind`, as they change nothing.
 */
export const users: Feature = {
  kinds: [
    userResource,
    { record: usersContact },
    { record: usersPortfolio },
    { record: usersEducation },
    { record: usersChildren, included: ["gender"] },
    { record: usersSkill, included: ["skill", "range"] },
    earlierEmploymentKind,
  ],
  routes: [
    userRoute("GET", "/users/common", peopleResponse),
    userRoute("GET", "/users/common/:id", (call) => recordResponse(call, userKind, call.params.id!)),
    userRoute("GET", "/users/email/:address", userByEmailResponse),
    ...changes,
    ...newcomers,
    ...widgets,
  ],
  jobs: { "users.dismissal": dismissal },
  settings: userSettings,
  extensions: [employeeComments],
};
