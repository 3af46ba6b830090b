/*
 * Asks for a folder name and either renames the given folder or creates a new one at the target.
 * Validation runs in the form first; the result of the save then decides whether the dialog may
 * close.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { fileDirectory, type FileDirectory, type FileLocation } from "#common/records/file.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { recordSchema } from "#kit/form/recordSchema.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useFolderOperations } from "./directories.ts";

export type FilesDirectoryFormProps = {
  /** The folder to rename; omitted to create a new one. */
  folder?: Pick<FileDirectory, "id" | "name">;
  /** Where to create a new folder. */
  target?: { location: FileLocation; parentId?: Id | null };
  onSaved?: () => void;
};

/**
 * Takes the rules from the record's own `name` field, so the form follows when that definition
 * changes.
 */
const schema = recordSchema({ fields: { name: fileDirectory.fields.name } }, "files", "modals.directory.validation");

/** Edits the name of a folder in a dialog, which stays open after an error. */
export function FilesDirectoryForm({ folder, target, onSaved }: FilesDirectoryFormProps) {
  const { t } = useTranslation("files");
  const { create, update } = useFolderOperations();
  // Validates at each change. The default is the current name when renaming, and blank for a new
  // folder.
  const methods = useForm({ mode: "onChange", defaultValues: { name: folder?.name ?? "" }, resolver: formResolver(schema) });

  const submit = useDialogForm(methods, async ({ name }) => {
    // `folder` takes precedence: if both props are given, `target` is ignored. Spreading an
    // omitted `target` adds nothing, so just the name is sent.
    const saved = folder ? await update(folder.id, { name }) : await create({ name, ...target });
    if (saved) onSaved?.();
    // A falsy result of the save becomes false, which keeps the dialog open, and `onSaved` is not
    // called either.
    return !!saved;
  });
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: (event) => void submit.current(event) }} className="px-5 pt-1 pb-5">
      <InputTextField name="name" label={t("files:modals.directory.inputTextField.label")} required />
    </FormWrapper>
  );
}
