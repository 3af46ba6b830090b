import { useTranslation } from "react-i18next";
import { PersonFilesPage } from "#features/files/public.ts";
import { useCandidate } from "../store.ts";

/** All papers of a candidate. */
export function CandidatesFilesPage() {
  const { t } = useTranslation("candidates");
  return (
    <PersonFilesPage
      section="/candidates"
      person={useCandidate()}
      reloadText={t("candidates:pages.files.tooltip.reloadList")}
      permissionsDownload="candidates.information.files.download"
      permissionsDelete="candidates.information.files.write"
    />
  );
}
