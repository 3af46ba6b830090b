import type { Context } from "../../engine/context.ts";
import { load } from "../../engine/data/load.ts";
import type { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { userKind } from "./kind.ts";

/** Adds the positions of all people who are in a response already. Pages show them below the names. */
export const addPositions = (context: Context, response: ResponseBuilder): void =>
  response.add(userKind, load(context, userKind, Object.keys(response.data.user ?? {})), ["position"]);
