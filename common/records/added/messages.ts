import { extend, links, moment } from "../../record.ts";
import { candidate } from "../candidate.ts";
import { user } from "../user.ts";

/** Chats with a person, and the time of the latest email, which is null without chats. */
export const candidateChats = extend(candidate, { chats: links("messageChat", "candidates"), chattedAt: moment() });
export const userChats = extend(user, { chats: links("messageChat", "users"), chattedAt: moment() });

declare module "../../record.ts" {
  interface Extensions {
    candidateChats: typeof candidateChats;
    userChats: typeof userChats;
  }
}
