import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SiteLink } from "#kit/feedback/SiteLink.tsx";

/** A publication of a vacancy. */
export type Publication = { id: string; createdAt: string; link: string | null; platform?: { name: string } | null };

type PlatformsSimpleListBoxProps = {
  platforms: Publication[];
  status?: RequestStatus;
  className?: string;
  /** Opens the list of all publications. */
  onShowMore?: () => void;
  fullList?: boolean;
  /** Number of publications shown while the list is collapsed. */
  hiddenSize?: number;
};

const texts = "platforms:components.simpleListBox";

/**
 * Lists the publications of a vacancy, from newest to oldest. Without `fullList`, it contains only the first `hiddenSize` elements of
 * `platforms`, which need not be the newest.
 */
export function PlatformsSimpleListBox(props: PlatformsSimpleListBoxProps) {
  const { platforms: publications, status, className, onShowMore, fullList = false, hiddenSize = 5 } = props;
  const { t } = useTranslation("platforms");
  const shown = fullList ? publications : publications.slice(0, hiddenSize);
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      status={status}
      wrapperCardBoxProps={{ className }}
      list={shown
        .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt))
        .map(({ id, platform, link }) => ({
          text: platform?.name,
          actions: [<SiteLink key={id} url={link} title={t(`${texts}.publicLink`)} />],
        }))}
      footer={
        !fullList && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t(`${texts}.buttons.showFullList`)}
          </Button>
        )
      }
    />
  );
}
