import { reaction } from "#common/records/reaction.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { idempotent } from "../engine/idempotent.ts";
import { getVisible } from "../engine/records.ts";
import { unprocessable, forbidden } from "../engine/httpError.ts";
import { canReadPost, postKind, reactionKind, allowedInteractions } from "./posts/public.ts";

const oneEmoji = /^\p{RGI_Emoji}$/v;
const noEmoji = { en: "A reaction is one emoji", ua: "Реакція — це один емодзі", ru: "Реакция — это один эмодзи" };
const switchedOff = {
  en: "Reactions are switched off here",
  ua: "Реакції тут вимкнено",
  ru: "Реакции здесь отключены",
};

/** Adds an emoji of the user to a post, or removes an existing one. */
function toggleReaction(call: Call) {
  const { store, person, body, service, tenant, page } = call;
  const { text, entityId, entityType } = body;
  if (typeof text !== "string" || !oneEmoji.test(text)) throw unprocessable(noEmoji);
  if (entityType !== "posts" || typeof entityId !== "string") throw unprocessable("unknown");
  const target = getVisible(call, postKind, entityId);
  const response = new ResponseBuilder(call);
  const id = store.transaction(() => {
    const [stored] = store.find(reaction, "postId = ? AND text = ? AND userId = ?", target.id, text, person.id);
    if (!stored && !allowedInteractions(store, target).reactions) throw forbidden(switchedOff);
    const reactionId = stored?.id ?? store.insert(reaction, { text, postId: target.id, userId: person.id });
    // the response contains the reaction even if it is removed now
    response.add(reactionKind, load(call, reactionKind, [reactionId]));
    if (stored) store.remove(reaction, stored.id);
    const data = { id: reactionId, action: stored ? "relationDelete" : "relationCreate", entityId: target.id, entityType };
    service.events.send(tenant, "reactions:item.update", { data }, (reader) => canReadPost(reader, target, store), page);
    return reactionId;
  });
  return response.envelope(id);
}

export const reactions: Feature = { routes: [userRoute("POST", "/reactions", idempotent(toggleReaction))] };
