/*
 * Turns portfolio entries into rows of an `InfoBox`: the platform decides the icon and its
 * tooltip, the link becomes the text, and the actions are an optional note and a copy button.
 * After copying, a snackbar confirms it.
 */
import { NoteRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "../card/InfoBox.tsx";
import { CopyLinkButton } from "../feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "../feedback/SnackbarHost.tsx";
import { platformIcon } from "./platformIcons.ts";
import { TooltipIcon } from "../feedback/TooltipIcon.tsx";

/**
 * A missing, null or empty `platform` is labelled as "other". `ordering` is not read by the box,
 * which keeps the order of the array, so callers pass the entries already sorted.
 */
export type Portfolio = { platform?: string | null; link?: string | null; note?: string | null; ordering?: number | null };

/**
 * An omitted `list` counts as empty, but the default does not replace null, which the type
 * therefore excludes.
 */
type PortfolioBoxProps = { list?: Portfolio[]; title?: string; status?: RequestStatus };

/** Card with a person's portfolio links, in their order. */
export function PortfolioBox({ list = [], title, status }: PortfolioBoxProps) {
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  return (
    <InfoBox
      title={title ?? t("core:components.portfolioBox.title")}
      status={status}
      list={list.map(({ platform, link, note }) => ({
        icon: platformIcon(platform),
        tooltip: t(`core:components.platformSelectField.platformType.${platform || "other"}`),
        text: link,
        actions: [
          note && <TooltipIcon key="note" icon={NoteRegular} title={note} />,
          <CopyLinkButton
            key="copy"
            link={link}
            tooltip={t("core:components.portfolioBox.iconTooltip.copyPortfolio")}
            onCopy={() => show({ title: t("core:components.portfolioBox.copied") }, "info")}
          />,
        ],
      }))}
    />
  );
}
