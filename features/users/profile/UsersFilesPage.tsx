/*
 * Connects the shared page of personal files to the current employee, with the section, reload
 * text and download permission that apply to employees.
 */
import { useTranslation } from "react-i18next";
import { PersonFilesPage } from "#features/files/public.ts";
import { useUser } from "../store.ts";

/** Lists all files of an employee. */
export function UsersFilesPage() {
  const { t } = useTranslation("files");
  return (
    <PersonFilesPage
      section="/users"
      person={useUser()}
      reloadText={t("files:pages.user.reload")}
      permissionsDownload="users.information.other.download"
    />
  );
}
