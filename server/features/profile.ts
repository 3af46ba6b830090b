import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { writeChange } from "../engine/data/change.ts";
import { takeFiles } from "../engine/data/files.ts";
import { pick, writable } from "../engine/data/kind.ts";
import { load } from "../engine/data/load.ts";
import { Reply } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { hashPassword, readPassword } from "../engine/passwords.ts";
import { announceFiles } from "../engine/records.ts";
import { usersFieldValues } from "./fieldValues.ts";
import { replacePassword } from "./restore.ts";
import { readUser, toUserBody } from "./userRules.ts";
import { announceUser, userKind } from "./users.ts";

/** The own record stands apart, and among the employees too. Its rows are always all there, since forms send them back whole. */
function answerProfile(call: Call) {
  const { person, query } = call;
  const reply = new Reply(call);
  const rows = [...Object.values(userKind.asked!), ...Object.keys(userKind.gathers!)];
  reply.add(userKind, load(call, userKind, [person.id]), [...query.names("relations"), ...rows]);
  const own = reply.data.user![person.id]!;
  // links to surveys and tests tell who gave them
  const givers = Object.values(reply.data.token ?? {}).map(({ payload }) => (payload as Record<string, unknown>).assigned_by_user_id);
  const missing = givers.filter((id): id is string => typeof id === "string" && !reply.data.user![id]);
  reply.add(userKind, load(call, userKind, missing));
  return { data: { ...reply.data, profile: { [person.id]: { ...own, slackChannelId: own.slackUserId } } }, result: person.id };
}

async function changeProfile(call: Call) {
  const { store, person, body } = call;
  const hash = body.password === undefined ? undefined : await hashPassword(readPassword(body.password));
  const own = store.get(user, person.id)!;
  const sent = writable(userKind, pick(toUserBody(body), Object.keys(userKind.members!)), own, person, store);
  if (hash || Object.keys(sent).length > 0) {
    store.transaction(() => {
      const files = takeFiles(store, person, userKind, sent, person.id);
      const change = readUser(store, files.body, own);
      if (hash) change.values.isTmpPassword = false;
      writeChange(store, user, change, person.id);
      if (sent.fieldsValues !== undefined) usersFieldValues.write(store, person.id, sent.fieldsValues);
      if (hash) replacePassword(call, person.id, hash);
      announceFiles(call, files.changed);
    });
    announceUser(call, person.id);
  }
  return answerProfile(call);
}

/** The signed-in person's own record. */
export const profile: Feature = {
  routes: [signedIn("GET", "/profile", answerProfile), signedIn("PATCH", "/profile", changeProfile)],
};
