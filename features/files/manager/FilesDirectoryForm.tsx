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
  /** The folder that gets another name; without one a new folder is made at the place. */
  folder?: Pick<FileDirectory, "id" | "name">;
  place?: { location: FileLocation; parentId?: Id | null };
  onSaved?: () => void;
};

const schema = recordSchema({ fields: { name: fileDirectory.fields.name } }, "files", "modals.directory.validation");

/** The body of the dialog that names a folder. What the service refuses can be typed again. */
export function FilesDirectoryForm({ folder, place, onSaved }: FilesDirectoryFormProps) {
  const { t } = useTranslation("files");
  const { create, update } = useFolderOperations();
  const methods = useForm({ mode: "onChange", defaultValues: { name: folder?.name ?? "" }, resolver: formResolver(schema) });

  const submit = useDialogForm(methods, async ({ name }) => {
    const saved = folder ? await update(folder.id, { name }) : await create({ name, ...place });
    if (saved) onSaved?.();
    return !!saved;
  });
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: (event) => void submit.current(event) }} className="px-5 pt-1 pb-5">
      <InputTextField name="name" label={t("files:modals.directory.inputTextField.label")} required />
    </FormWrapper>
  );
}
