import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { load } from "../engine/data/load.ts";
import { Reply } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { readPassword, setPassword } from "../engine/passwords.ts";
import { announceUser, userKind } from "./users.ts";

function answerProfile({ store, person, query }: Call) {
  const reply = new Reply(store, person);
  reply.add(userKind, load(store, userKind, [person.id]), query.names("relations"));
  const { [person.id]: own, ...others } = reply.data.user!;
  return { data: { ...reply.data, user: others, profile: { [person.id]: own } }, result: person.id };
}

/** The signed-in person's own record. */
export const profile: Feature = {
  routes: [
    signedIn("GET", "/profile", answerProfile),
    signedIn("PATCH", "/profile", async (call) => {
      const { store, person, body } = call;
      if (body.password !== undefined) {
        await setPassword(store, person.id, readPassword(body.password));
        store.update(user, person.id, { isTmpPassword: false });
        announceUser(call, person.id);
      }
      return answerProfile(call);
    }),
  ],
};
