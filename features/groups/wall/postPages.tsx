import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { PostFormPage, setWallPath, usePostOperations } from "#features/posts/public.ts";
import { hasDraft } from "#kit/drafts/draftsStore.ts";
import { groups } from "../store.ts";
import { path, useSavePost } from "./store.ts";

/** Returns the link back to the group with the post. */
function useWallLink() {
  const { t } = useTranslation("groups");
  const { id, item } = groups.hooks.useItem();
  const to = id ? `${groups.url}/${id}` : groups.url;
  return { to, text: t("groups:pages.create.buttons.backTo", { group: item?.name ?? "" }), name: item?.name };
}

/** Creates a post on a group's wall. */
export function GroupsPostCreatePage() {
  const { name, ...back } = useWallLink();
  const { id: destinationId } = useParams();
  const save = useSavePost();
  return (
    <PostFormPage title={name} back={back} save={(body: object) => save({ body: { ...body, destination: "groups", destinationId } })} />
  );
}

export function GroupsPostEditPage() {
  const { t } = useTranslation("groups");
  const { name: _, ...back } = useWallLink();
  const { postId = "" } = useParams();
  const { load } = usePostOperations();
  const save = useSavePost();
  const { getState } = useAppStore();
  // if the post was deleted, its draft can still be edited, so the page must not report the post as missing
  useEffectOn(() => {
    setWallPath([postId], path);
    void load(postId, { background: hasDraft(getState(), postId) });
  }, [postId]);
  return (
    <PostFormPage
      key={postId}
      id={postId}
      title={t("groups:pages.edit.title.editPost")}
      back={back}
      save={(body: object, id?: Id, baseVersion?: string) => save({ id, body, baseVersion })}
    />
  );
}
