import { reaction } from "#common/records/reaction.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/reply.ts";
import type { Feature } from "../engine/feature.ts";
import { once } from "../engine/once.ts";
import { existing } from "../engine/records.ts";
import { broken, forbidden } from "../engine/refusal.ts";
import { canReadPost, postKind, reactionKind, allowedOn } from "./posts/public.ts";

const oneEmoji = /^\p{RGI_Emoji}$/v;
const noEmoji = { en: "A reaction is one emoji", ua: "Реакція — це один емодзі", ru: "Реакция — это один эмодзи" };
const switchedOff = {
  en: "Reactions are switched off here",
  ua: "Реакції тут вимкнено",
  ru: "Реакции здесь отключены",
};

/** Adds an emoji to a post, or removes the user's own. */
function toggle(call: Call) {
  const { store, person, body, service, tenant, page } = call;
  const { text, entityId, entityType } = body;
  if (typeof text !== "string" || !oneEmoji.test(text)) throw broken(noEmoji);
  if (entityType !== "posts" || typeof entityId !== "string") throw broken("unknown");
  const target = existing(call, postKind, entityId);
  const reply = new ResponseBuilder(call);
  const id = store.transaction(() => {
    const [given] = store.find(reaction, "postId = ? AND text = ? AND userId = ?", target.id, text, person.id);
    if (!given && !allowedOn(store, target).reactions) throw forbidden(switchedOff);
    const touched = given?.id ?? store.insert(reaction, { text, postId: target.id, userId: person.id });
    reply.add(reactionKind, load(call, reactionKind, [touched]));
    if (given) store.remove(reaction, given.id);
    const data = { id: touched, action: given ? "relationDelete" : "relationCreate", entityId: target.id, entityType };
    service.events.send(tenant, "reactions:item.update", { data }, (reader) => canReadPost(reader, target, store), page);
    return touched;
  });
  return reply.envelope(id);
}

export const reactions: Feature = { routes: [signedIn("POST", "/reactions", once(toggle))] };
