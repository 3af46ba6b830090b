/*
 * Lets the user pick or drop files, uploads them at once and keeps the resulting list in a form
 * field. The form value is the source of truth for finished files, while local state holds the
 * files still uploading and the device copies used as previews. The form is locked for the
 * duration of a batch, and the outcome of the batch is passed on when the lock is released.
 */
import { ArrowUploadRegular } from "@fluentui/react-icons";
import Alert from "@mui/material/Alert";
import Button from "@mui/material/Button";
import { useRef, useState, type ChangeEvent } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { isSame } from "#core/lib/same.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { DropZone } from "#kit/form/DropZone.tsx";
import { lockForm } from "#kit/form/lockForm.ts";
import { useField } from "#kit/form/useField.ts";
import { RemovableRows } from "#kit/list/RemovableRows.tsx";
import type { AttachedFile } from "../store.ts";
import { useFileUpload } from "../upload.ts";
import { FileCard } from "./FileCard.tsx";
import { FileLine } from "./FileLine.tsx";
import { useFileInfo } from "../useFileInfo.tsx";

export type FilesUploadFieldProps = {
  name?: string;
  /** The record being edited; undefined for a new one. */
  item?: { id: Id } | null;
  /** The record's type in URLs. */
  entityType?: "candidates" | "users" | "inventories";
  buttonText?: string;
  className?: string;
};

const texts = "files:components.uploadField";

/** The field counts as changed if a displayed property differs. */
const comparedValues = (files: unknown) => ((files ?? []) as AttachedFile[]).map(({ id, name }) => [id, name]);
/**
 * Compares pairs of id and name in order, and treats a missing list as an empty one. Renaming
 * "a.pdf" to "b.pdf" is a change; a different size under the same id and name is not.
 */
const differ = (value: unknown, initial: unknown) => !isSame(comparedValues(value), comparedValues(initial));

/** Returns "pdf" for "report.pdf". */
const formatOf = ({ name }: File) => name.split(".").at(-1)!;

/** Edits the files of a record. They are uploaded immediately, and attached when the record is saved. */
export function FilesUploadField({ name = "files", item, entityType = "candidates", buttonText, className = "" }: FilesUploadFieldProps) {
  const { t } = useTranslation("files");
  const { show } = useSnackbarInitiator();
  const { upload } = useFileUpload();
  const { getValues, setValue } = useFormContext();
  const { field, scrollRef, message } = useField<AttachedFile[]>({ name }, [], differ);
  const openInfo = useFileInfo();
  const input = useRef<HTMLInputElement>(null);
  const [uploading, setUploading] = useState<File[]>([]);
  // Maps the id of an uploaded file to the File it came from, so the details dialog can show the
  // picture straight from the device. Files attached earlier have no entry.
  const [previews, setPreviews] = useState<Record<Id, File>>({});

  // Reads the form at the time of the call. `field.value` belongs to one render and would be
  // outdated after an upload has been awaited.
  const current = (): AttachedFile[] => getValues(name) ?? [];
  // By default `setValue` neither updates the dirty state nor validates, so both are requested.
  const setFiles = (files: AttachedFile[]) => setValue(name, files, { shouldDirty: true, shouldValidate: true });

  async function uploadFiles(selected: File[]) {
    // An empty selection must not lock the form.
    if (!selected.length) return;
    const release = lockForm(input.current!.form, () => show({ title: t(`${texts}.savedLater`) }));
    // Appends to the previous state, because another batch may be running already.
    setUploading((previous) => [...previous, ...selected]);
    const uploaded: AttachedFile[] = [];
    // The files are uploaded one after another, so the new entries keep the order of the
    // selection.
    for (const file of selected) {
      const { entities, result } = await upload(file, { assignment: "file", mimeType: file.type, entityType, entityId: item?.id });
      for (const id of result) {
        uploaded.push(entities.file![id]!);
        setPreviews((previous) => ({ ...previous, [id]: file }));
      }
    }
    // The list is read again here, after the uploads, so that files renamed, removed or added
    // meanwhile are not overwritten. If nothing was stored, the field is left alone and does not
    // become dirty.
    if (uploaded.length) setFiles([...current(), ...uploaded]);
    // Compares File objects by identity, so rows of another batch stay even if they have the same
    // file names. The rows of one batch disappear together.
    setUploading((previous) => previous.filter((file) => !selected.includes(file)));
    // submits the form if the user has tried to do so meanwhile, unless an upload failed
    release?.(uploaded.length === selected.length);
  }
  function handleSelect({ target }: ChangeEvent<HTMLInputElement>) {
    // The files are copied before the input is cleared, because clearing it also empties its file
    // list.
    const selected = [...(target.files ?? [])];
    // allows the same file to be selected again
    target.value = "";
    void uploadFiles(selected);
  }
  return (
    <DropZone label={t(`${texts}.dropFiles`)} onFiles={uploadFiles} className={`flex flex-col gap-3 ${className}`}>
      <div ref={scrollRef} className="-mb-3" />
      {field.value.length + uploading.length > 0 ? (
        <RemovableRows className="-my-1 divide-y divide-line-soft">
          {field.value.map((file) => (
            <FileCard
              key={file.id}
              file={file}
              onRename={(text) => setFiles(current().map((one) => (one.id === file.id ? { ...one, name: text } : one)))}
              onRemove={() => setFiles(current().filter((one) => one.id !== file.id))}
              onView={() => openInfo(file, { preview: previews[file.id] })}
            />
          ))}
          {uploading.map((file, index) => (
            <li key={index} aria-busy className="flex min-h-12 items-center gap-3 py-1 *:opacity-60">
              <FileLine item={{ mimetype: file.type, format: formatOf(file) }} name={file.name} size={file.size} />
              <Spinner className="mr-1.5" />
            </li>
          ))}
        </RemovableRows>
      ) : (
        <Alert severity="info">{t(`${texts}.infoText.noFiles.${entityType}`)}</Alert>
      )}
      {message && <Alert severity="error">{message}</Alert>}
      <Button
        variant="outlined"
        fullWidth
        className="border-dashed!"
        startIcon={uploading.length ? <Spinner size={16} /> : <ArrowUploadRegular />}
        onClick={() => input.current!.click()}
      >
        {buttonText ?? t(`${texts}.button.selectFiles`)}
      </Button>
      <input ref={input} type="file" multiple hidden onChange={handleSelect} />
    </DropZone>
  );
}
