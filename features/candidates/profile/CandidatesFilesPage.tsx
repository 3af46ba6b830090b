/*
 * Binds the shared files page to the current candidate, adding the reload tooltip and the
 * permissions to view, download and delete.
 */
import { useTranslation } from "react-i18next";
import { PersonFilesPage } from "#features/files/public.ts";
import { useCandidate } from "../store.ts";

/** Lists all files of a candidate. */
export function CandidatesFilesPage() {
  const { t } = useTranslation("candidates");
  const person = useCandidate();
  // A read-only candidate passes no delete permission. Before the record loads, readonly is
  // undefined and the write permission is passed.
  return (
    <PersonFilesPage
      section="/candidates"
      person={person}
      reloadText={t("candidates:pages.files.tooltip.reloadList")}
      permissionsView="candidates.information.files.read"
      permissionsDownload="candidates.information.files.download"
      permissionsDelete={person.item?.readonly ? undefined : "candidates.information.files.write"}
    />
  );
}
