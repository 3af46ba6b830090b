import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useReturnTo } from "#core/navigation/useReturnTo.ts";
import { CardStack } from "../card/CardStack.tsx";
import { ActionsMenu } from "../menu/ActionsMenu.tsx";
import type { ActionsMenuItem } from "../menu/types.ts";
import { GoBackButton } from "../page/GoBackButton.tsx";
import { PageContainer } from "../page/PageContainer.tsx";
import { PageTitleHeader } from "../page/PageTitleHeader.tsx";
import { PageWrapper } from "../page/PageWrapper.tsx";
import { useRecordCommands } from "./commands.tsx";
import { RecordIncomplete } from "./RecordFailed.tsx";
import type { Section, SectionRecord } from "./section.ts";
import { useCanList } from "./useCanList.ts";
import { recordTexts } from "./translationKeys.ts";

type RecordPageProps<T extends SectionRecord> = {
  of: Section<T>;
  /** Content above the cards, if it is more than the name. */
  title?: (record: T) => ReactNode;
  /** Further commands, placed before "Delete". */
  commands?: (record: T) => ActionsMenuItem[];
  /** Returns the URL of the back link, if it differs from the list. */
  backTo?: (record?: T) => string;
  /** Renders the cards. */
  children: (record: T) => ReactNode;
};

/** Page that displays a record. */
export function RecordPage<T extends SectionRecord>({ of: section, title, commands: extraCommands, backTo, children }: RecordPageProps<T>) {
  const { namespace, url, hooks } = section;
  const { t } = useTranslation(namespace);
  const { item, hasFailed, load } = hooks.useItem();
  // Users without access to the list only have a link back if they came from another page, which `GoBackButton` prefers to `to`.
  const canList = useCanList(section);
  const { to: previousUrl } = useReturnTo();
  const commandsOf = useRecordCommands(section, { context: "page", extraCommands });
  return (
    <PageWrapper>
      <PageContainer maxWidth="2lg">
        <PageTitleHeader
          title={item && title ? title(item) : item?.name}
          subtitle={
            (canList || previousUrl) && <GoBackButton to={backTo?.(item ?? undefined) ?? url} text={t(recordTexts(section).back)} />
          }
          end={item && <ActionsMenu id={item.id} items={commandsOf(item)} color="white" />}
        />
        {item && hasFailed && <RecordIncomplete retry={() => void load({ background: false })} />}
        {item && <CardStack>{children(item)}</CardStack>}
      </PageContainer>
    </PageWrapper>
  );
}
