/*
 * Renders the wall of one group: a header with search and an add button, the posts, and a spinner
 * or placeholder below them. useWall holds the list, the search and the status for the group's id.
 * Its load function is the shared way to refresh the wall, handed to the hooks for new posts and
 * comments, the removal callback and the retry button, while a reaction goes to loadPost instead.
 * WallSearch writes to the same wall state, so its text also decides which placeholder appears.
 */
import { Add20Regular, Search20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useCallback, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router";
import type { Id } from "#common/api.ts";
import { useAuth, useCan } from "#core/session/useAuth.ts";
import { PostsList, setWallPath, useNewPosts, usePostComments, usePostOperations } from "#features/posts/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { SearchField } from "#kit/form/SearchField.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { useListPhase } from "#kit/list/useListPhase.ts";
import { EmptyStateBox } from "#kit/page/EmptyStateBox.tsx";
import { isLedBy } from "../people/peopleOf.ts";
import { groups, type GroupEntry } from "../store.ts";
import { path, postRelations, useWall, useWallRequests } from "./store.ts";

const texts = "groups:components.posts";
/**
 * A list because PostsList takes several permissions; the check in GroupWall uses its first entry,
 * so both stay tied to one value.
 */
const managePermissions = ["groups.posts.manage"] as const;

/** Shows the posts of a group. */
export function GroupWall({ group }: { group: GroupEntry }) {
  const { t } = useTranslation("groups");
  // `background`: an error does not replace the page
  const wall = useWall({ list: group.id, autoload: true, background: true, relations: postRelations });
  const { load: loadWall, ids } = wall;
  // Runs again whenever the loaded ids change, so posts that arrive later are also registered
  // under the path of group posts.
  useEffect(() => setWallPath(ids, path), [ids]);
  const { load: loadPost } = usePostOperations();
  const { remove } = useWallRequests();
  const groupUrl = `${groups.url}/${group.id}`;
  const editUrl = useCallback((id: Id) => `${groupUrl}/posts/${id}/edit`, [groupUrl]);
  // The reload is awaited before the result is returned, so the caller continues with a refreshed
  // list. The result is not inspected here: the wall reloads whatever remove resolves to, but not
  // if it throws.
  const removePost = useCallback(
    async (id: Id) => {
      const removed = await remove(id);
      await loadWall();
      return removed;
    },
    [remove, loadWall],
  );
  // PostsList receives the removal function returned by this hook, not removePost itself, so
  // removal from a card passes through the comments state first.
  const postComments = usePostComments(loadWall, removePost);
  useNewPosts(loadWall, group.id);
  const { id: userId } = useAuth();
  // Either condition is enough: the permission itself, or leading this group. The result decides
  // on both the add button and the permissions given to PostsList.
  const canManage = useCan()(managePermissions[0]) || isLedBy(group, userId);
  const phase = useListPhase(wall.list.length, wall.status);
  // A search of spaces alone counts as none. An empty wall then shows no box at all, while an
  // empty result for "abc" shows the "not found" box.
  const isSearched = !!wall.search.trim();

  return (
    <section aria-label={t(`${texts}.title`)} className="grid min-w-0 grid-cols-1 gap-2 max-sm:order-last">
      <header className="flex min-h-11 items-center gap-2">
        <h2 className="min-w-0 flex-1 font-semibold text-ink">{t(`${texts}.title`)}</h2>
        <WallSearch wall={wall} isAvailable={isSearched || wall.list.length > 0} />
        {canManage && (
          <ClampedTooltip title={t(`${texts}.tooltip.addPost`)}>
            <Button
              variant="contained"
              component={Link}
              to={`${groupUrl}/posts/new`}
              aria-label={t(`${texts}.tooltip.addPost`)}
              className="min-w-0 px-1.5 max-sm:px-2.5"
            >
              <Add20Regular />
            </Button>
          </ClampedTooltip>
        )}
      </header>
      <PostsList
        list={wall.list}
        // the group's heads do not need the permission
        permissions={canManage ? undefined : managePermissions}
        editUrl={editUrl}
        onShowComments={postComments.toggle}
        openCommentsPostId={postComments.openId}
        onReaction={loadPost}
        onRemove={postComments.removePost}
        allowReactions={group.allowReactions}
        allowComments={group.allowComments}
      />
      {phase === "waiting" && <Spinner className="mx-auto my-10 block!" />}
      {(phase === "failed" || (phase === "empty" && isSearched)) && (
        <div className="h-48 rounded-lg border border-line bg-surface">
          {phase === "failed" ? (
            <EmptyList isFailed onReload={loadWall} />
          ) : (
            <EmptyStateBox reason="noMatch" icon={<Search20Regular />}>
              {t(`${texts}.infoPlug.notFound`)}
            </EmptyStateBox>
          )}
        </div>
      )}
      {postComments.sidebar}
    </section>
  );
}

type WallSearchProps = { wall: Pick<ReturnType<typeof useWall>, "search" | "updateSearch">; isAvailable: boolean };

/** Shows a button that expands to a search field. The search is cleared when the user leaves the page. */
function WallSearch({ wall: { search, updateSearch }, isAvailable }: WallSearchProps) {
  const { t } = useTranslation("groups");
  const [isOpen, setOpen] = useState(false);
  // The effect does nothing but return its cleanup, which clears the search on unmount. It would
  // also run if updateSearch changed identity, wiping the text while the user types, so that
  // function has to stay stable.
  useEffect(() => () => updateSearch(""), [updateSearch]);
  function close() {
    updateSearch("");
    setOpen(false);
  }
  // Checked before isAvailable, so the open field stays in place even when the list becomes empty.
  if (isOpen)
    return (
      <div className="w-60 min-w-0 flex-initial">
        <SearchField
          disableFormWrapper
          search={search}
          placeholder={t(`${texts}.placeholder.search`)}
          inputProps={{ autoFocus: true, autoComplete: "off" }}
          onChange={updateSearch}
          onClear={close}
          clearLabel={t(`${texts}.buttons.close`)}
        />
      </div>
    );
  return (
    isAvailable && (
      <TooltipIconButton title={t(`${texts}.tooltip.search`)} onClick={() => setOpen(true)}>
        <Search20Regular />
      </TooltipIconButton>
    )
  );
}
