/*
 * Provides the route pages that create and edit a post, by giving a shared form page its title,
 * its way back to the wall and a save function. Creating wraps the save so that it also resets the
 * paging of the list, while editing takes the post's id from the route.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { posts, usePostOperations } from "../store.ts";
import { PostFormPage } from "./PostFormPage.tsx";
import type { PostBody } from "./PostsForm.tsx";

/** Creates a post on the news wall. */
export function PostsCreatePage() {
  const { t } = useTranslation("posts");
  const { save } = usePostOperations();
  const { changePage } = posts.hooks.useList();
  async function create(body: PostBody) {
    const saved = await save(body);
    // the wall opens with the new post
    if (saved) changePage(0);
    // The form page leaves for the wall only on a truthy result, so a failed save must be passed
    // on as it is.
    return saved;
  }
  return (
    <PostFormPage
      title={t("posts:pages.create.title.addPost")}
      back={{ to: posts.url, text: t("posts:pages.create.buttons.backToPosts") }}
      save={create}
    />
  );
}

export function PostsEditPage() {
  const { t } = useTranslation("posts");
  // Passed on unwrapped, so it also receives the id and the base version from the form page.
  const { save } = usePostOperations();
  return (
    <PostFormPage
      id={useParams().id}
      title={t("posts:pages.edit.title.editPost")}
      back={{ to: posts.url, text: t("posts:pages.edit.buttons.backToPosts") }}
      save={save}
    />
  );
}
