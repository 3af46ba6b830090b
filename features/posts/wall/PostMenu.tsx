/*
 * Builds the menu of a post card from what the wall passes and what the user may do. Rights are
 * worked out first, then each action gets a flag that decides whether it is offered. Editing and
 * copying lead to forms, while deletion is handed back to the wall.
 */
import { CopyRegular, DeleteRegular, EditRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { excerpt } from "../excerpt.ts";
import { posts } from "../store.ts";
import type { PostCardProps } from "./PostCard.tsx";

/** Shows the actions for a post. */
export function PostMenu({ post, permissions, editUrl, onRemove }: Pick<PostCardProps, "post" | "permissions" | "editUrl" | "onRemove">) {
  const { t } = useTranslation("posts");
  const navigate = useNavigate();
  const can = useCan();
  // Selects a boolean, so other changes of the session do not render the menu again.
  const isOwn = useAppSelector(({ auth }) => auth.id === post.userId);
  // the wall of a group passes no permissions if the user manages it
  const managesWall = !permissions;
  // the form of the news wall requires a permission, also from authors
  const canOpenForm = !!editUrl || can("posts.module.write");
  // On the news wall with permissions passed, an author without "posts.module.write" gets false.
  const canEdit = managesWall || (canOpenForm && (isOwn || can("owner")));
  // The first operand also guards the spread, which would throw on undefined.
  const canManage = managesWall || can({ required: [...permissions] });
  const text = (name: string) => t(`posts:components.actionMenu.title.${name}`);
  return (
    <ActionsMenu
      id={post.id}
      items={[
        {
          type: "url",
          text: text("edit"),
          icon: <EditRegular />,
          isDefault: true,
          show: canEdit,
          // Without `editUrl`, post 7 opens the news wall's form at "/7/edit".
          url: () => editUrl?.(post.id) ?? `${posts.url}/${post.id}/edit`,
        },
        {
          type: "action",
          text: text("copy"),
          icon: <CopyRegular />,
          // copies always go to the news wall
          show: canManage && can("posts.module.write"),
          action: () => void navigate(`${posts.url}/new?copy=${post.id}`),
        },
        { type: "divider" },
        {
          type: "action",
          text: text("delete"),
          icon: <DeleteRegular />,
          color: "error",
          isDelete: true,
          path: posts.url,
          subject: excerpt(post.text),
          show: canManage,
          action: () => onRemove(post.id),
        },
      ]}
    />
  );
}
