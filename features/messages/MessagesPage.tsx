/*
 * Renders the messages page, with the list of chats on the left, the open chat in the middle and
 * the person's details on the right. The URL decides what is shown: its type selects the tab, its
 * id the chat, and an ending of "/new" opens the dialog for a new chat. Effects follow changes of
 * the URL, load the chat, and open or close the side panels. Once the hooks have run, a URL that
 * does not fit the user's permissions or the chat's real type is replaced by one that does.
 */
import { ArrowClockwise20Regular, ChatAdd20Regular } from "@fluentui/react-icons";
import type { Theme } from "@mui/material/styles";
import useMediaQuery from "@mui/material/useMediaQuery";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useLocation, useNavigate, useParams } from "react-router";
import { useLatest } from "#kit/select/useLatest.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { streamReopened } from "#core/live/SseClient.ts";
import { useServerEvents } from "#core/live/useSse.ts";
import { usePageTitle } from "#core/navigation/usePageTitle.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useCan } from "#core/session/useAuth.ts";
import { ColumnDrawer } from "#kit/drawer/ColumnDrawer.tsx";
import { ActionsMenu } from "#kit/menu/ActionsMenu.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { PageBody } from "#kit/page/PageBody.tsx";
import { PageContainer } from "#kit/page/PageContainer.tsx";
import { PageTabs } from "#kit/page/PageTabs.tsx";
import { PageTitleHeader } from "#kit/page/PageTitleHeader.tsx";
import { PageWrapper } from "#kit/page/PageWrapper.tsx";
import { chatTypes, type ChatType } from "#common/records/message.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { ChatHeader } from "./chat/ChatHeader.tsx";
import { ChatView } from "./chat/ChatView.tsx";
import { PersonPanel, PersonPanelTitle } from "./chat/PersonPanel.tsx";
import { addChatDialogId } from "./form/openAddChat.tsx";
import { useAddChat } from "./form/useAddChat.ts";
import { ChatList } from "./list/ChatList.tsx";
import { chatTypeOf, permissionTo } from "./permissions.ts";
import { chatOfNewEmail, useChat, useChatList, useLoadChat } from "./store.ts";

const texts = "messages:pages.list";

/** Loads the chat in the URL. */
function useOpenChat(id: string | undefined) {
  const loadChat = useLoadChat();
  // The status is stored with the id it belongs to, so that it can be told apart from the status
  // of a chat opened later.
  const [{ requestedId, status }, setStatus] = useState<{ requestedId?: string; status: RequestStatus }>({ status: "unset" });
  const currentId = useLatest(id);
  async function load() {
    if (!id) return;
    setStatus({ requestedId: id, status: "loading" });
    const response = await loadChat(id);
    // A slow answer for a chat that is no longer open is dropped. If the user goes from chat 5 to
    // chat 6, the late result for 5 must not overwrite the status of 6.
    if (currentId.current === id) setStatus({ requestedId: id, status: response ? "success" : "error" });
  }
  useEffectOn(() => void load(), [id]);
  // Loads the chat again when the stream has reopened, as it may have changed in the meantime.
  useServerEvents({
    [streamReopened]: () => void load(),
    // not every server also reports the change of the chat
    "messages:common.notification.income"(event) {
      const changedId = chatOfNewEmail(event);
      // An event that names no chat also causes a reload, since it may concern this one; an event
      // that names another chat is ignored.
      if (!changedId || changedId === id) void load();
    },
  });
  // Right after the id changes, the stored status still belongs to the former chat, so "unset" is
  // returned until the new load begins.
  return { chat: useChat(id), status: requestedId === id ? status : "unset", load };
}

/** Opens the dialog for a new chat if the URL ends with "/new". */
function useNewChatRoute(type: ChatType | undefined) {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const addChat = useAddChat();
  const { close } = useModalManager();
  const isRequested = pathname.endsWith("/new");
  // The cancel callback runs long after the effect that created it, so it needs the current path
  // and not the one from that render.
  const latestPath = useLatest(pathname);
  // Depends on whether the dialog is requested and not on the whole path, so other changes of the
  // URL neither open it again nor close it.
  useEffectOn(() => {
    if (!isRequested) return;
    const returnToList = () => {
      // the user may already have left the dialog's URL with the Back button
      if (latestPath.current.endsWith("/new")) void navigate(`/messages/${type ?? "candidates"}`, { replace: true });
    };
    void addChat({ onCancel: returnToList });
    // leaving with the Back button closes the dialog
    return () => close(addChatDialogId);
  }, [isRequested]);
}

type ToolOptions = { type: ChatType; isLoading: boolean; reload: () => void };

/** Returns the page's actions: reload, and start a new chat. */
function useTools({ type, isLoading, reload }: ToolOptions) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const navigate = useNavigate();
  // The name completes the translation key: "createChat" gives
  // messages:pages.list.tooltip.createChat, used both as text and as tooltip.
  const createTool = (name: string) => ({
    type: "action" as const,
    text: t(`${texts}.tooltip.${name}`),
    tooltip: t(`${texts}.tooltip.${name}`),
    // a separate button, except in narrower windows, where it is in the menu
    separate: "md" as const,
  });
  return [
    { ...createTool("reloadList"), icon: <ArrowClockwise20Regular />, animate: "spin" as const, isAnimate: isLoading, action: reload },
    {
      ...createTool("createChat"),
      icon: <ChatAdd20Regular />,
      // the permission to write to candidates or to employees is enough
      show: can(permissionTo("unknown", "write")),
      // Changes the URL and leaves opening the dialog to useNewChatRoute, so the button and a
      // direct link work the same way.
      action: () => navigate(`/messages/${type}/new`),
    },
  ];
}

/** Shows the lists of chats, the open chat, and details of the correspondent. */
export function MessagesPage() {
  const { t } = useTranslation("messages");
  const params = useParams();
  const type = chatTypeOf(params.type);
  const chatId = params.chatId;
  const can = useCan();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("xl"));
  // At first the list is closed in one case: a narrow window with a chat in the URL. Later changes
  // of the chat are handled by the effect below.
  const [isListOpen, setListOpen] = useState(!isNarrow || !chatId);
  const [isPersonOpen, setPersonOpen] = useState(false);
  const { chat, status, load } = useOpenChat(chatId);
  const list = useChatList(type);
  const { setTitle, clearTitle } = usePageTitle();
  const { closeAll } = useModalManager();
  const sectionName = useMenuText()("messages:navMenu.messages");
  useNewChatRoute(params.type ? type : undefined);
  const tools = useTools({
    type,
    isLoading: status === "loading" || list.status === "loading",
    // Reloads the open chat, or the list if none is open, while the button spins as long as either
    // of them is loading.
    reload: () => void (chatId ? load() : list.load()),
  });

  // Depends on the name and not on the chat object, so a reload that brings the same name does not
  // set the title again.
  useEffect(() => setTitle([chat?.name, sectionName]), [chat?.name, sectionName, setTitle]);
  // Does nothing on mount; its cleanup takes back the title and closes open dialogs when the page
  // is left.
  useEffect(
    () => () => {
      clearTitle();
      closeAll();
    },
    [clearTitle, closeAll],
  );
  // Without a chat the list opens and the person's panel closes. With a chat, a narrow window
  // closes the list, and a wide one leaves it as the user had it.
  useEffectOn(() => {
    if (!chatId) setPersonOpen(false);
    // in narrow windows the list would cover the chat, for example one that was just created
    if (!chatId || isNarrow) setListOpen(!chatId);
  }, [chatId]);

  // The comparison fails if the URL has no type or one that chatTypeOf replaced by another. The
  // check stands below the hooks, because returning earlier would skip some of them.
  const isAllowed = params.type === type && can(permissionTo(type, "read"));
  // everybody who can open this page can read emails from unknown senders; "/messages/users/5" becomes "/messages/unknown/5"
  if (!isAllowed) return <Navigate to={pathname.replace(/^(\/messages)(\/[^/]+)?/, "$1/unknown")} replace />;
  // Tabs are limited to the types the user may read. The label of "unknown" is stored under the
  // key "other".
  const tabs = chatTypes
    .filter((name) => can(permissionTo(name, "read")))
    .map((name) => ({ name, label: t(`messages:components.chatList.tabs.label.${name === "unknown" ? "other" : name}`) }));

  // the sender may have become a candidate or an employee since the link was created
  const knownType = tabs.find(({ name }) => name !== "unknown" && !!chat?.[name]?.length)?.name;
  // The known type is taken from the permitted tabs, otherwise the check above would send the user
  // straight back to "unknown", in an endless loop. For a chat that now has a candidate,
  // "/messages/unknown/5" becomes "/messages/candidates/5".
  if (type === "unknown" && knownType) return <Navigate to={pathname.replace("/unknown", `/${knownType}`)} replace />;

  const toggleList = () => setListOpen(!isListOpen);
  const togglePerson = () => setPersonOpen(!isPersonOpen);
  // Missing lists count as empty. Without people the panel stays closed even if isPersonOpen is
  // true, and the chat header gets no toggle for it.
  const hasPeople = !!chat && [...(chat.candidates ?? []), ...(chat.users ?? [])].length > 0;

  // The key on ChatList mounts a fresh list for each type, so no state is carried over from one
  // tab to another. Selecting a chat closes the list in narrow windows, also when that chat is
  // already open and the effect on chatId would not run.
  return (
    <PageWrapper fullHeight>
      <PageContainer fullHeight>
        <PageTitleHeader title={t(`${texts}.pageTitle.messages`)} end={<ActionsMenu items={tools} color="white" />} />
        <PageBody asPaper disablePadding fullHeight>
          <ColumnDrawer
            isHeightFull
            drawerContentCustomHeight="h-full"
            leftDrawer={{
              open: isListOpen,
              width: "small",
              toolbar: {
                onLeftDrawer: toggleList,
                children: <PageTabs tabs={tabs} selected={type} onSelect={(name) => void navigate(`/messages/${name}`)} />,
              },
              children: <ChatList key={type} type={type} current={chatId} onSelect={() => isNarrow && setListOpen(false)} />,
            }}
            rightDrawer={{
              open: isPersonOpen && hasPeople,
              isExist: true,
              width: "large",
              alwaysShowClose: true,
              toolbar: { onRightDrawer: togglePerson, children: chat && <PersonPanelTitle chat={chat} /> },
              children: chat && <PersonPanel chat={chat} />,
            }}
            toolbar={{
              onLeftDrawer: toggleList,
              children: chatId && chat && (
                <ChatHeader chat={chat} type={type} isPersonOpen={isPersonOpen} onTogglePerson={hasPeople ? togglePerson : undefined} />
              ),
            }}
          >
            <ChatView id={chatId} chat={chat} type={type} status={status} reload={load} />
          </ColumnDrawer>
        </PageBody>
      </PageContainer>
    </PageWrapper>
  );
}
