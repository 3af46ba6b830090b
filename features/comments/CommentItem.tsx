/*
 * Renders one comment with its author, text, files and actions, and swaps the text for an edit
 * form while the comment is edited. Which comment is edited is decided by the parent: the item
 * reports through `setEditedId` and gets `isEditing` back. An edit that was not saved is kept
 * under the id of the comment, which lets the footer offer to continue it. Files are opened and
 * deleted from their own rows, outside the edit form.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { Delete20Regular, Edit20Regular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { memo, useEffect, useRef } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { FilesListViewActionMenu, FileTypeIcon, InitialsAvatar, useFileInfo, type AttachedFile } from "#features/files/public.ts";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { useSubmitWithSavedText } from "#kit/form/useSubmitWithSavedText.ts";
import { InputTextAreaField } from "#kit/form/InputTextAreaField.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { sendOnCtrlEnter, textSchema } from "./CommentForm.tsx";
import { useComments, useUnsentComment, type CommentEntry, type CommentDraft } from "./store.ts";

const texts = "comments:components";

/**
 * Stricter than the rules for a new comment: text is required even if the comment has files.
 * `nonEmpty` comes after the trimming in `textSchema`, so spaces alone fail. `files` has no input
 * in this form and is there to give the values the shape of a `CommentDraft`.
 */
const rules = v.object({
  text: v.pipe(textSchema, v.nonEmpty(`${texts}.form.validation.text.required`)),
  files: v.array(v.custom<AttachedFile>(() => true)),
});

/** Edits the user's own comment. It stays open until the comment is saved. */
function EditForm({ item, onClose }: { item: CommentEntry; onClose: () => void }) {
  const { t } = useTranslation("comments");
  const { update } = useComments();
  // A comment made only of files may have no text, and the form then starts with "".
  const savedText = item.text ?? "";
  const methods = useForm({ resolver: formResolver(rules), defaultValues: { text: savedText, files: [] as AttachedFile[] } });
  async function send({ text }: CommentDraft) {
    // Unchanged text counts as stored without a request, since `||` stops before `update`.
    // Otherwise the comment is stored only if `update` returns something truthy.
    const isStored = text === savedText || !!(await update({ id: item.id, text }));
    // Closing only on success keeps the typed text on screen when the request fails.
    if (isStored) onClose();
    return isStored;
  }
  // Trims both sides, so adding a space at the end of "Hello" is not an unsaved edit.
  const hasUnsavedText = ({ text }: CommentDraft) => text.trim() !== savedText.trim();
  // The draft is stored under the id of the comment, while the form for new comments uses the id
  // of the record, so the two do not overwrite each other.
  const save = useSubmitWithSavedText(useUnsentComment(item.id), methods, hasUnsavedText, send);
  // Resets before closing, so that the form holds the saved text again and `hasUnsavedText` finds
  // no difference to keep.
  function cancel() {
    methods.reset();
    onClose();
  }
  const buttons = useRef<HTMLDivElement>(null);
  // scrolls down to the buttons, because the form is higher than the comment that it replaces
  useEffect(() => {
    // Waits for the next frame, and "nearest" moves the list only as far as needed, or not at all
    // if the buttons are already visible. The cleanup cancels the frame if the form closes first.
    const frame = requestAnimationFrame(() => buttons.current?.scrollIntoView({ block: "nearest" }));
    return () => cancelAnimationFrame(frame);
  }, []);
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: save }} focusOnMount className="mt-1 mb-2 grid gap-2 pr-1">
      <InputTextAreaField
        name="text"
        required
        maxRows={10}
        scrollToError={false}
        placeholder={t(`${texts}.form.textArea.placeholder`)}
        aria-label={t(`${texts}.form.textArea.placeholder`)}
        onKeyDown={sendOnCtrlEnter}
      />
      <div ref={buttons} className="flex scroll-mb-8 justify-end gap-2">
        <Button variant="outlined" size="small" onClick={cancel}>
          {t(`${texts}.comment.cancelButton.cancel`)}
        </Button>
        <FormSaveButton mode="edit" className="" />
      </div>
    </FormWrapper>
  );
}

type FileRowProps = { file: AttachedFile; onDelete?: (() => void) | undefined };

/** Users who can read a comment can also open its files. */
const noRequiredPermissions = { required: [] };

function FileRow({ file, onDelete }: FileRowProps) {
  const openInfo = useFileInfo();
  // Shared by the row and the info action of its menu, so both open the file with the same
  // permissions.
  const show = () => openInfo(file, { permissionsDownload: noRequiredPermissions });
  // The menu offers deletion only if `onDelete` is passed, which is how the comment protects its
  // last content.
  return (
    <li className="flex h-8 items-center rounded-md border border-line-raised text-xs text-ink hover:bg-hover">
      <button type="button" onClick={show} className="flex h-full min-w-0 flex-1 items-center gap-2 pl-2 text-left">
        <FileTypeIcon item={file} size="small" />
        <OverflowText component="span" className="min-w-0 text-xs!">
          {file.originalName ?? file.name}
        </OverflowText>
      </button>
      <FilesListViewActionMenu
        item={file}
        onInfo={show}
        permissionsView={noRequiredPermissions}
        permissionsDownload={noRequiredPermissions}
        withDelete={!!onDelete}
        permissionsDelete="comments.module.write"
        onDelete={onDelete}
      />
    </li>
  );
}

type CommentItemProps = {
  item: CommentEntry;
  isOwn: boolean;
  /** Whether the user can write comments on the record, and so edit their own. */
  canWrite: boolean;
  /** Whether the user can delete the comment. Always true if the user can edit it. */
  canDelete: boolean;
  /**
   * The parent keeps a single edited id, so opening one form closes another.
   */
  isEditing: boolean;
  /** Opens the form for a comment, or closes it. */
  setEditedId: (id: Id | null) => void;
  /**
   * Must stay the same function between renders, or `memo` cannot skip the comments that did not
   * change.
   */
  remove: (id: Id) => void;
};

/** Shows a comment with its files. */
export const CommentItem = memo(({ item, isOwn, canWrite, canDelete, isEditing, setEditedId, remove }: CommentItemProps) => {
  const { t } = useTranslation("comments");
  const { removeFile } = useComments();
  const { timezone } = useTimezone();
  const { id, text, user, files } = item;
  // Permission to delete comments of others does not allow editing them. With `canDelete` true and
  // `isOwn` false, the menu shows only the delete action.
  const canEdit = isOwn && canWrite;
  // Looks under the same id as `EditForm`, so a draft left there brings up the "unsaved" button in
  // the footer.
  const hasUnsavedEdit = !!useUnsentComment(id).first;
  // a comment must not become empty, so its last content can only be deleted with it
  const canRemoveFiles = canDelete && (!!text || (files?.length ?? 0) > 1);
  return (
    <article
      id={`comment-${id}`}
      className={`rounded-lg border py-2 pr-2 pl-3 text-text ${isOwn ? "border-transparent bg-press" : "rounded-br-none border-line bg-surface"}`}
    >
      <header className="mb-1 flex h-6 items-center gap-2">
        <InitialsAvatar text={user?.name} fileId={user?.avatar} className="size-6 text-[10px]" />
        <OverflowText component="h3" className="min-w-0 flex-1 font-semibold! text-ink">
          {user?.name ?? t(`${texts}.comment.deletedEmployee`)}
        </OverflowText>
        {canDelete && !isEditing && (
          <ActionsMenu
            id={id}
            noPadding
            items={[
              {
                type: "action",
                text: t("comments:components.actionMenu.title.edit"),
                icon: <Edit20Regular />,
                show: canEdit,
                // The menu is hidden while the form is open, so this cannot restart an edit in
                // progress.
                action: () => setEditedId(id),
              },
              {
                type: "action",
                text: t("comments:components.actionMenu.title.delete"),
                icon: <Delete20Regular />,
                color: "error",
                isDelete: true,
                action: () => remove(id),
              },
            ]}
          />
        )}
      </header>
      {isEditing ? (
        <EditForm item={item} onClose={() => setEditedId(null)} />
      ) : (
        text && (
          <p className="pr-1 break-words whitespace-pre-wrap" onDoubleClick={() => canEdit && setEditedId(id)}>
            {text}
          </p>
        )
      )}
      {!!files?.length && (
        <ul className="my-1.5 mr-1 grid gap-1">
          {files.map((file) => (
            <FileRow key={file.id} file={file} onDelete={canRemoveFiles ? () => removeFile(id, file.id) : undefined} />
          ))}
        </ul>
      )}
      <footer className="flex justify-end gap-2 pr-1 text-xs text-muted">
        {hasUnsavedEdit && canEdit && !isEditing && (
          <button type="button" onClick={() => setEditedId(id)} className="rounded-sm font-semibold text-accent-ink hover:underline">
            {t(`${texts}.comment.unsaved`)}
          </button>
        )}
        {item.edited && <span>{t(`${texts}.comment.edited`)}</span>}
        <time dateTime={item.createdAt}>
          <DateText value={item.createdAt} timezone={timezone} />
        </time>
      </footer>
    </article>
  );
});
