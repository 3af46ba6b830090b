import Alert from "@mui/material/Alert";
import { useTranslation } from "react-i18next";
import { PlatformsGroupFieldRow, usePlatformsList } from "#features/platforms/public.ts";
import { AddButton } from "#kit/editors/AddButton.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { newPublication } from "./values.ts";

const name = "platformsVacancies";
const texts = "vacancies:components.vacanciesPlatforms";

/** Edits the job platforms on which the vacancy is published. */
export function PublicationsField() {
  const { t } = useTranslation("vacancies");
  const { fields, onAppend, onRemove } = useEditorList(name, newPublication);
  // the rows show the names of selected platforms but do not load them; `background`: an error does not replace the page
  usePlatformsList({ autoload: true, background: true });
  return (
    <>
      {!fields.length && <Alert severity="info">{t(`${texts}.informText.noPlatforms`)}</Alert>}
      {fields.map(({ id }, index) => (
        <PlatformsGroupFieldRow key={id} rootName={name} index={index} removeHandler={onRemove} markDirty />
      ))}
      <AddButton onClick={onAppend}>{t(`${texts}.buttonLabel.addPlatform`)}</AddButton>
    </>
  );
}
