import { user } from "#common/records/user.ts";
import { signedIn, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { invalid } from "../engine/refusal.ts";
import { setPassword } from "./auth.ts";

function answerProfile({ store, person }: Call) {
  return { data: { profile: { [person.id]: store.get(user, person.id) } }, result: person.id };
}

/** The signed-in person's own record. */
export const profile: Feature = {
  routes: [
    signedIn("GET", "/profile", answerProfile),
    signedIn("PATCH", "/profile", async (call) => {
      const { password } = call.body;
      if (typeof password === "string") {
        if (password.trim() === "") throw invalid({ password: "required" });
        await setPassword(call.store, call.person.id, password);
        call.store.update(user, call.person.id, { isTmpPassword: false });
      }
      return answerProfile(call);
    }),
  ],
};
