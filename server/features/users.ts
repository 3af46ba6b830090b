import { usersChildren, usersContact, usersEducation, usersPortfolio, usersSkill } from "#common/records/userRows.ts";
import { signedIn } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { answerList, answerOne } from "../engine/records.ts";
import { userKind } from "./users/kind.ts";
import { listed } from "./users/list.ts";

export const users: Feature = {
  kinds: [
    userKind,
    { record: usersContact },
    { record: usersPortfolio },
    { record: usersEducation },
    { record: usersChildren, brings: ["gender"] },
    { record: usersSkill, brings: ["skill", "range"] },
  ],
  routes: [
    signedIn("GET", "/users/common", (call) => answerList(call, listed)),
    signedIn("GET", "/users/common/:id", (call) => answerOne(call, userKind, call.params.id!)),
  ],
};
