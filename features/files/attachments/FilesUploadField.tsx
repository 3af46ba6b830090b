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
import { lockForm } from "#kit/form/holdForm.ts";
import { useField } from "#kit/form/useField.ts";
import type { AttachedFile } from "../store.ts";
import { useFileUpload } from "../upload.ts";
import { FileCard } from "./FileCard.tsx";
import { FileLine } from "./FileLine.tsx";
import { useFileInfo } from "../useFileInfo.tsx";

export type FilesUploadFieldProps = {
  name?: string;
  /** The record being edited; undefined for a new one. */
  item?: { id: Id } | null;
  /** The record's type in addresses. */
  entityType?: "candidates" | "users" | "inventories";
  buttonText?: string;
  className?: string;
};

const texts = "files:components.uploadField";

/** Compares only what the form shows of its files. */
const shown = (files: unknown) => ((files ?? []) as AttachedFile[]).map(({ id, name }) => [id, name]);
const differ = (value: unknown, initial: unknown) => !isSame(shown(value), shown(initial));

/** Edits the files of a record. They are uploaded immediately, and attached when the record is saved. */
export function FilesUploadField({ name = "files", item, entityType = "candidates", buttonText, className = "" }: FilesUploadFieldProps) {
  const { t } = useTranslation("files");
  const { show } = useSnackbarInitiator();
  const { upload } = useFileUpload();
  const { getValues, setValue } = useFormContext();
  const { field, scrollRef, message } = useField<AttachedFile[]>({ name }, [], differ);
  const openInfo = useFileInfo();
  const input = useRef<HTMLInputElement>(null);
  const [coming, setComing] = useState<File[]>([]);
  const [previews, setPreviews] = useState<Record<Id, File>>({});

  const current = (): AttachedFile[] => getValues(name) ?? [];
  const store = (files: AttachedFile[]) => setValue(name, files, { shouldDirty: true, shouldValidate: true });

  async function take(chosen: File[]) {
    if (!chosen.length) return;
    const release = lockForm(input.current!.form, () => show({ title: t(`${texts}.savedLater`) }));
    setComing((waiting) => [...waiting, ...chosen]);
    const arrived: AttachedFile[] = [];
    for (const file of chosen) {
      const { entities, result } = await upload(file, { assignment: "file", mimeType: file.type, entityType, entityId: item?.id });
      for (const id of result) {
        arrived.push(entities.file![id]!);
        setPreviews((known) => ({ ...known, [id]: file }));
      }
    }
    if (arrived.length) store([...current(), ...arrived]);
    setComing((waiting) => waiting.filter((file) => !chosen.includes(file)));
    release?.(arrived.length === chosen.length);
  }
  function choose({ target }: ChangeEvent<HTMLInputElement>) {
    const chosen = [...(target.files ?? [])];
    // allows the same file to be selected again
    target.value = "";
    void take(chosen);
  }
  return (
    <DropZone label={t(`${texts}.dropFiles`)} onFiles={take} className={`flex flex-col gap-3 ${className}`}>
      <div ref={scrollRef} className="-mb-3" />
      {field.value.length + coming.length > 0 ? (
        <ul className="-my-1 divide-y divide-line-soft">
          {field.value.map((file) => (
            <FileCard
              key={file.id}
              file={file}
              onRename={(text) => store(current().map((held) => (held.id === file.id ? { ...held, name: text } : held)))}
              onRemove={() => store(current().filter((held) => held.id !== file.id))}
              onView={() => openInfo(file, { preview: previews[file.id] })}
            />
          ))}
          {coming.map((file, index) => (
            <li key={index} aria-busy className="flex min-h-12 items-center gap-3 py-1 *:opacity-60">
              <FileLine item={{ mimetype: file.type, format: /[^.]*$/.exec(file.name)![0] }} name={file.name} size={file.size} />
              <Spinner className="mr-1.5" />
            </li>
          ))}
        </ul>
      ) : (
        <Alert severity="info">{t(`${texts}.infoText.noFiles.${entityType === "candidates" ? "candidates" : "users"}`)}</Alert>
      )}
      {message && <Alert severity="error">{message}</Alert>}
      <Button
        variant="outlined"
        fullWidth
        className="border-dashed!"
        startIcon={coming.length ? <Spinner size={16} /> : <ArrowUploadRegular />}
        onClick={() => input.current!.click()}
      >
        {buttonText ?? t(`${texts}.button.selectFiles`)}
      </Button>
      <input ref={input} type="file" multiple hidden onChange={choose} />
    </DropZone>
  );
}
