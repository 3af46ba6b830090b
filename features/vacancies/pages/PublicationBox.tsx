/*
 * Derives the public address of a vacancy and whether it can be seen there, then shows both in one
 * row. The address is built from the career URL and the id whatever the state, so it can be copied
 * before publication. The link that opens it appears only while the vacancy is shown.
 */
import { GlobeOffRegular, GlobeRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { useCareerUrl } from "../career/careerUrl.ts";
import type { VacancyEntry } from "../store.ts";

const texts = "vacancies:components.form";

/** Shows whether the vacancy is visible on the career site, with its public URL. */
export function PublicationBox({ item: { id, isPublished, status } }: { item: VacancyEntry }) {
  const { t } = useTranslation(["vacancies", "core"]);
  const { show } = useSnackbarInitiator();
  // useCareerUrl is a hook, although it is called inside the string, so this line must run on
  // every render.
  const url = `${useCareerUrl()}/${id}`;
  const tooltip = (name: string) => t(`${texts}.iconTooltip.${name}`);
  // Both conditions must hold. A published but archived vacancy gets the "notOpen" tooltip, and an
  // unpublished one gets "notPublished" whatever its status.
  const isShown = isPublished && status === "open";
  const state = isShown
    ? { icon: GlobeRegular, color: "lime", title: tooltip("published") }
    : { icon: GlobeOffRegular, color: "orange", title: tooltip(isPublished ? "notOpen" : "notPublished") };
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle.public`)}
      listClassName="grid-cols-1"
      list={[
        {
          icon: <ActionIcon {...state} />,
          text: url,
          actions: [
            isShown && <SiteLink key="open" url={url} title={tooltip("publicUrl")} />,
            <CopyLinkButton
              key="copy"
              link={url}
              tooltip={tooltip("copyPublicUrl")}
              onCopy={() => show({ message: t("core:components.mainInfoBox.copied") }, "info")}
            />,
          ],
        },
      ]}
    />
  );
}
