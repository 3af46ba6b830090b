import type { Context } from "../engine/context.ts";
import { load } from "../engine/data/load.ts";
import type { Reply } from "../engine/data/reply.ts";
import { candidateKind } from "./candidates/kind.ts";
import { userKind } from "./users/kind.ts";

/** Adds what the people do whom a reply names: it stands below their names. */
export const addPositions = (context: Context, reply: Reply): void =>
  reply.add(userKind, load(context, userKind, Object.keys(reply.data.user ?? {})), ["position"]);

/** Adds the vacancies for which the candidates of a reply are considered. */
export const addVacancies = (context: Context, reply: Reply): void =>
  reply.add(candidateKind, load(context, candidateKind, Object.keys(reply.data.candidate ?? {})), ["linkedVacancies.*"]);
