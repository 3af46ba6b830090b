/*
 * Serves the routes that add, show, change and remove emoji reactions to posts. A write first
 * checks the request, then changes the store, tells the readers and builds the response within one
 * transaction. POST works as a toggle: if the user already has that emoji on the post, it takes
 * the same removal path as DELETE. PATCH refuses an emoji that the user already has there in
 * another reaction, so these routes keep one reaction per user, post and emoji.
 */
import type { Id } from "#common/api.ts";
import { post } from "#common/records/post.ts";
import { reaction, type Reaction } from "#common/records/reaction.ts";
import { userRoute, type Call } from "../engine/call.ts";
import { load } from "../engine/data/load.ts";
import { ResponseBuilder } from "../engine/data/responseBuilder.ts";
import type { Feature } from "../engine/feature.ts";
import { idempotent } from "../engine/idempotent.ts";
import { getVisible, recordResponse } from "../engine/records.ts";
import { unprocessable, forbidden } from "../engine/httpError.ts";
import { canReadPost, postKind, reactionKind, allowedInteractions } from "./posts/public.ts";

/**
 * Needs the `v` flag, because `RGI_Emoji` matches whole sequences and not just single code points.
 * A thumb with a skin tone passes as one emoji, while two thumbs or an empty text do not.
 */
const oneEmoji = /^\p{RGI_Emoji}$/v;
const noEmoji = { en: "A reaction is one emoji", ua: "Реакція — це один емодзі", ru: "Реакция — это один эмодзи" };
const switchedOff = {
  en: "Reactions are switched off here",
  ua: "Реакції тут вимкнено",
  ru: "Реакции здесь отключены",
};
const alreadyAdded = {
  en: "You have already added this reaction",
  ua: "Ви вже додали цю реакцію",
  ru: "Вы уже добавили эту реакцию",
};

function readEmoji(text: unknown): string {
  if (typeof text !== "string" || !oneEmoji.test(text)) throw unprocessable(noEmoji);
  return text;
}

/** Returns the user's reaction to a post with an emoji, if there is one. */
const findOwn = ({ store, person }: Call, postId: Id, text: string) =>
  store.find(reaction, "postId = ? AND text = ? AND userId = ?", postId, text, person.id)[0];

/** Tells the readers of a post to load its reactions again. */
function broadcastReaction({ service, tenant, store, page }: Call, { id, postId }: Pick<Reaction, "id" | "postId">, isRemoved = false) {
  const target = store.get(post, postId)!;
  // A changed emoji is announced as "relationCreate" too, with the id of the existing reaction.
  const data = { id, action: isRemoved ? "relationDelete" : "relationCreate", entityId: postId, entityType: "posts" };
  service.events.send(tenant, "reactions:item.update", { data }, (reader) => canReadPost(reader, target, store), page);
}

/** Removes a reaction. The response still contains it. */
function removeReaction(call: Call, stored: Reaction) {
  // The author is not checked here. `toggleReaction` passes a reaction found by the user's id, and
  // the DELETE route passes one from `ownReaction`.
  const response = new ResponseBuilder(call);
  return call.store.transaction(() => {
    // Must come before the removal, since the reaction can't be loaded for the response
    // afterwards.
    response.add(reactionKind, load(call, reactionKind, [stored.id]));
    call.store.remove(reaction, stored.id);
    broadcastReaction(call, stored, true);
    return response.envelope(stored.id);
  });
}

/** Adds an emoji of the user to a post, or removes an existing one. */
function toggleReaction(call: Call) {
  const { store, person, body } = call;
  const { entityId, entityType } = body;
  const text = readEmoji(body.text);
  if (entityType !== "posts" || typeof entityId !== "string") throw unprocessable("unknown");
  const target = getVisible(call, postKind, entityId);
  const stored = findOwn(call, target.id, text);
  // Comes before the check of `allowedInteractions`, so users can still take back a reaction after
  // reactions were switched off.
  if (stored) return removeReaction(call, stored);
  if (!allowedInteractions(store, target).reactions) throw forbidden(switchedOff);
  return store.transaction(() => {
    const id = store.insert(reaction, { text, postId: target.id, userId: person.id });
    broadcastReaction(call, { id, postId: target.id });
    return recordResponse(call, reactionKind, id);
  });
}

/** Returns the reaction of a request that changes it, which only its author may do. */
function ownReaction(call: Call): Reaction {
  const stored = getVisible(call, reactionKind, call.params.id!);
  if (stored.userId !== call.person.id) throw forbidden();
  return stored;
}

/** Replaces the emoji of a reaction. */
function changeReaction(call: Call) {
  const { store } = call;
  const { id, postId } = ownReaction(call);
  const text = readEmoji(call.body.text);
  if (!allowedInteractions(store, store.get(post, postId)!).reactions) throw forbidden(switchedOff);
  const existing = findOwn(call, postId, text);
  // Finding the same reaction again is fine: sending its current emoji just stores it once more.
  if (existing && existing.id !== id) throw unprocessable(alreadyAdded);
  return store.transaction(() => {
    store.update(reaction, id, { text });
    broadcastReaction(call, { id, postId });
    return recordResponse(call, reactionKind, id);
  });
}

const path = "/reactions";

/**
 * Handling the same POST twice would add the reaction and then remove it, which is why the toggle
 * is the handler wrapped in `idempotent`.
 */
export const reactions: Feature = {
  routes: [
    userRoute("POST", path, idempotent(toggleReaction)),
    userRoute("GET", `${path}/:id`, (call) => recordResponse(call, reactionKind, call.params.id!)),
    userRoute("PATCH", `${path}/:id`, changeReaction),
    userRoute("DELETE", `${path}/:id`, (call) => removeReaction(call, ownReaction(call))),
  ],
};
