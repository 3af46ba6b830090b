/*
 * Supplies the Russian texts of the messages pages, mailbox settings, forms and notices, under the
 * same keys as en.ts. The values are translated, while keys and placeholder names such as
 * {{files}} remain English, since code refers to them by these names. An inserted value arrives as
 * it is and cannot be inflected, so the wording around it has to suit its basic form. In "на адрес
 * {{message}}" the case falls on the word before the address, and the list of missing files
 * follows a colon.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * The first argument names the group, and each short name repeats it before a colon, so it can be
 * understood without the group's title. The page name in «» equals the texts `helmet` and
 * `pages.list.pageTitle.messages` below; if the page is renamed, the descriptions of both `read`
 * permissions need the new name too. The keys must match those in en.ts, because permissions are
 * identified by key and not by their translated names.
 */
const rolesBlock = permissionsTexts<"messages">("Сообщения", {
  "messages.module.users.read": [
    "Сообщения: просмотр переписки с сотрудниками",
    "Просмотр сообщений от сотрудников на странице «Сообщения»",
  ],
  "messages.module.candidates.read": [
    "Сообщения: просмотр переписки с кандидатами",
    "Просмотр сообщений от кандидатов на странице «Сообщения»",
  ],
  "messages.module.users.write": ["Сообщения: отправка сотрудникам", "Возможность создавать чаты и отправлять сообщения сотрудникам"],
  "messages.module.candidates.write": ["Сообщения: отправка кандидатам", "Возможность создавать чаты и отправлять сообщения кандидатам"],
});

/**
 * Participles agree with a noun in the sentence, not with the inserted value. For a chat named
 * "Offer", `deleteChat` gives "Чат «Offer» удален", masculine because of "Чат", whereas the
 * `delete` text has no such noun and uses the neuter "удалено". Whoever changes a noun must check
 * these endings. "символов" is a genitive plural: it fits a {{max}} such as 5000, but a limit such
 * as 191 would need "символа". The subject's limit of 190 is part of the text, so its ending is
 * already right.
 */
export default {
  navMenu: { messages: "Сообщения" },
  helmet: "Сообщения",
  settings: { tab: { messages: "Сообщения", accounts: "Аккаунты" } },
  pages: {
    list: {
      pageTitle: { messages: "Сообщения" },
      tooltip: { reloadList: "Обновить страницу сообщений", createChat: "Создать чат" },
      goBackButtonTitle: "Назад к чату",
    },
  },
  components: {
    chatList: {
      textField: { placeholder: { search: "Поиск" } },
      infoText: { noChats: "Нет чатов" },
      buttons: { createNew: "Создать", loadMore: "Показать еще" },
      tabs: { label: { users: "Сотрудники", candidates: "Кандидаты", other: "Другие" } },
    },
    chatListItem: { tooltip: { archived: "Этот чат в архиве" }, default: { title: "Без имени" } },
    actionMenu: { title: { archive: "Архивировать", active: "Активировать", delete: "Удалить" } },
    messagesChat: {
      informText: {
        noAccount: "Почтовый ящик этого чата удален.",
        description: "Можно только просматривать историю чата. Чтобы снова писать здесь, подключите тот же ящик.",
        deleted: "Этот чат удален",
        unsent: "Ваше неотправленное сообщение:",
        selectChat: "Выберите чат",
        missingFiles: "Этих файлов нет, так как хранилище компании было заполнено: {{files}}",
        diffEmail: "Почта в этом чате не совпадает с текущей почтой кандидата. Возможно, она устарела.",
      },
      buttons: { viewRaw: "Посмотреть оригинал", viewContacts: "Показать контакты" },
      infoIcon: { from: "От", to: "Кому", subject: "Тема", createdAt: "Когда", id: "ID" },
      status: { pending: "Отправляется", success: "Отправлено", error: "Это сообщение не отправлено" },
    },
    messagesForm: {
      validation: { message: { required: "Напишите сообщение", max: "Сообщение не может быть длиннее {{max}} символов" } },
      tooltip: { close: "Закрыть", attach: "Прикрепить файл", remove: "Убрать {{name}}" },
      dropFiles: "Перетащите файлы сюда",
      text: "Сообщение",
      button: { write: "Написать письмо", send: "Отправить сообщение" },
    },
    singleSelectField: {
      account: { label: "Аккаунт", dialogTitle: "Аккаунт", placeholder: "Выберите аккаунт" },
      noEmail: "У этого кандидата нет электронной почты. Добавьте ее, чтобы создать чат.",
    },
    listInfoBox: { title: "Сообщения", iconTooltip: { label: "Сообщения" } },
    settings: {
      accounts: {
        button: { addGoogleAcc: "Добавить аккаунт Google", delete: "Удалить аккаунт Google" },
        status: { title: "Статус:", authorized: "Подключен" },
        infoPlug: { noData: "Аккаунтов пока нет" },
        confirm: {
          recommendations: {
            title: "Рекомендации",
            message:
              "Чтобы приложение работало правильно, при подключении предоставьте доступ к своему аккаунту, поставив специальную отметку",
            button: { caption: "Добавить аккаунт Google" },
          },
          delete: { title: "Подтвердите удаление", message: "Действительно убрать аккаунт из списка подключенных?" },
        },
      },
    },
  },
  modals: {
    viewRaw: { title: "Посмотреть оригинал", frame: "Просмотр письма" },
    addChat: {
      command: "Создать чат",
      noEmail: "У этого кандидата нет электронной почты. Добавьте ее, чтобы создать чат",
      validation: {
        candidate: { required: "Выберите кандидата" },
        account: { required: "Выберите аккаунт" },
        subject: { required: "Введите тему", max: "Тема не может быть длиннее 190 символов" },
        user: { required: "Выберите сотрудника" },
      },
      inputTextField: { subject: { label: "Тема" } },
      title: "Создать чат",
      buttons: { cancel: "Отмена", confirm: "Подтвердить", submit: "Отправить" },
    },
  },
  notices: {
    title: "Сообщения",
    income: {
      title: "Новое сообщение в чате",
      wish: "Новое сообщение в чате",
      about: "Получать уведомления о новых сообщениях в чатах",
      on: { title: "Сообщения", message: "У вас новое сообщение от {{subject}}" },
    },
    failed: {
      title: "Письмо не отправлено",
      wish: "Ваше письмо не отправлено",
      about: "Получать уведомления, когда написанное вами письмо не удалось отправить",
      on: { title: "Сообщения", message: "Ваше письмо на адрес {{to}} не отправлено" },
    },
  },
  module: {
    notification: {
      create: { title: "Отправляется", message: "Письмо на адрес {{message}} отправляется" },
      createChat: { title: "Создано", message: "Чат создан" },
      updateChat: { title: "Обновлено", message: "Чат обновлен" },
      deleteChat: { title: "Удалено", message: "Чат «{{message}}» удален" },
      delete: { message: "«{{message}}» удалено" },
    },
  },
  rolesBlock,
};
