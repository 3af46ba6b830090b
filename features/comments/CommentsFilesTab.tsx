/*
 * Lists the files attached to the comments of a record, page by page, with a menu for each file.
 * The list is keyed by record type and id, and that key is split again to build the query.
 * Selecting the tab starts from an empty list, and loading more appends the next page. From the
 * menu a file can be viewed, downloaded, copied to the record's own files or traced back to its
 * comment.
 */
import { ArrowDownload20Regular, Comment20Regular, CopyAdd20Regular, Info20Regular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { CommentTarget } from "#common/comments.ts";
import type { Permission } from "#common/permissions/index.ts";
import { file } from "#common/records/file.ts";
import { declareList } from "#core/entity/lists.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useCan } from "#core/session/useAuth.ts";
import { FilesListWithActionMenu, useFileInfo, type AttachedFile } from "#features/files/public.ts";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useComments, type CommentThread } from "./store.ts";

/** Files by record, with lists such as "candidates/<id>". */
const useThreadFiles = declareList({
  key: "comments.files",
  record: file,
  path: "/files",
  params: (list) => {
    // "candidates/42" gives the type "candidates" and the id "42". The component builds the key in
    // this same order, so both places must change together.
    const [commentsEntityType, commentsEntityId] = list.split("/");
    return { commentsEntityType, commentsEntityId, assignment: "file" };
  },
  paged: true,
  appendsPages: true,
  delaysReload: false,
  initial: { orderBy: "created_at" },
});

/** Permissions to copy a file from a comment to the record's own files. */
const copyPermissions: { [T in CommentTarget]?: Permission } = {
  users: "users.information.files.other.write",
  candidates: "candidates.information.files.write",
};

type CommentsFilesTabProps = {
  thread: CommentThread;
  /** Whether the tab is selected. Selecting it reloads the files. */
  isSelected: boolean;
  /** Scrolls to the comment with the file. */
  goToComment: (comment?: Id) => void;
};

/** Lists all files attached to the comments of a record. */
export function CommentsFilesTab({ thread, isSelected, goToComment }: CommentsFilesTabProps) {
  const { t } = useTranslation("comments");
  const can = useCan();
  const { entityType, entityId } = thread;
  // The `comments` relation is requested because the menu reads from it which comment to scroll
  // to.
  const { list, status, total, page, load, clear, changePage } = useThreadFiles({
    list: `${entityType}/${entityId}`,
    relations: ["comments"],
  });
  const openInfo = useFileInfo();
  const { copyToRecord } = useComments();
  const text = (name: string) => t(`comments:components.filesActionMenu.title.${name}`);
  // Undefined for records other than users and candidates; the copy action is then hidden.
  const copyPermission = copyPermissions[entityType];

  useEffectOn(() => {
    // A hidden tab makes no request; its files are loaded once it is selected.
    if (!isSelected) return;
    // Pages are appended, so the old rows must go first, or the reloaded files would join those
    // already listed.
    clear();
    void load();
  }, [isSelected, entityId]);

  function loadMore() {
    // Moves to the next page before loading, since the load would otherwise ask for the current
    // page again.
    changePage(page + 1);
    void load();
  }
  const renderMenu = (id: Id, download: () => void) => {
    // The ids come from the files of this same list, which is why the result is taken as found.
    const found = list.find((one) => one.id === id)!;
    return (
      <ActionsMenu
        id={id}
        items={[
          {
            type: "action",
            text: text("view"),
            icon: <Info20Regular />,
            isDefault: true,
            action: () => openInfo(found as AttachedFile, { permissionsDownload: "files.module.read" }),
          },
          {
            type: "action",
            text: copyPermission && text(`copy.${entityType}`),
            icon: <CopyAdd20Regular />,
            show: !!copyPermission && can(copyPermission),
            action: () => copyToRecord(thread, found),
          },
          {
            type: "action",
            text: text("goToComment"),
            icon: <Comment20Regular />,
            // Uses the first comment linked to the file; without one, `goToComment` receives
            // undefined.
            action: () => goToComment((found as { comments?: Id[] }).comments?.[0]),
          },
          { type: "action", text: text("download"), icon: <ArrowDownload20Regular />, action: download },
        ]}
      />
    );
  };
  return (
    <div className="h-full overflow-y-auto px-5 py-3">
      <FilesListWithActionMenu files={list as AttachedFile[]} status={status} total={total} onLoadMore={loadMore} actionMenu={renderMenu} />
    </div>
  );
}
