/*
 * Supplies the English texts of the `messages` namespace as one nested object, whose paths are the
 * keys that code looks up. For example, MessagesAccountsSettings.tsx asks for
 * `components.settings.accounts.confirm.recommendations.title` and gets "Recommendations". The
 * Russian and Ukrainian files hold the same tree of keys, so a key that is added, renamed or
 * removed here needs the same change in both. Names in double braces are placeholders that i18next
 * fills from the values passed with the key, so they must match the names of those values.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * Each permission has a pair of texts: a short name, then a sentence about what it permits. The
 * keys are identifiers and stay the same in all languages: store.ts names the two `read` keys in
 * the `when` condition of its saved lists. Reading is separate from writing, and employees from
 * candidates, which makes 2 x 2 = 4 entries. What a key calls `users` is called employees in the
 * texts.
 */
const rolesBlock = permissionsTexts<"messages">("Messages", {
  "messages.module.users.read": ["Messages, view employees messages", "View messages from employees on the Messages page"],
  "messages.module.candidates.read": ["Messages, view candidates messages", "View messages from candidates on the Messages page"],
  "messages.module.users.write": ["Messages, sending to employees", "Ability to create chats and send messages to employees"],
  "messages.module.candidates.write": ["Messages, sending to candidates", "Ability to create chats and send messages to candidates"],
});

/**
 * The entries of `module.notification` carry the names of requests in store.ts, whose
 * `successMessages` compute the value for {{message}}. For `create` this is the `to` of the new
 * email, or else the first address of the chat. `createChat` and `updateChat` also return the
 * chat's name, but their texts have no placeholder, so it is not shown. The length limit of a
 * message is a placeholder, whereas that of a subject, 190, is written into the text, so a new
 * limit must be edited here and in the other two languages.
 */
export default {
  navMenu: { messages: "Messages" },
  helmet: "Messages",
  settings: { tab: { messages: "Messages", accounts: "Accounts" } },
  pages: {
    list: {
      pageTitle: { messages: "Messages" },
      tooltip: { reloadList: "Reload messages page", createChat: "Create chat" },
      goBackButtonTitle: "Back to chat",
    },
  },
  components: {
    chatList: {
      textField: { placeholder: { search: "Search" } },
      infoText: { noChats: "No chats" },
      buttons: { createNew: "Create new", loadMore: "Load more" },
      tabs: { label: { users: "Employees", candidates: "Candidates", other: "Other" } },
    },
    chatListItem: { tooltip: { archived: "This chat is archived" }, default: { title: "Unknown" } },
    actionMenu: { title: { archive: "Archive", active: "Activate", delete: "Delete" } },
    messagesChat: {
      informText: {
        noAccount: "The mailbox of this chat has been removed.",
        description: "You can only view the chat history. To write here again, connect the same mailbox.",
        deleted: "This chat has been deleted",
        unsent: "Your unsent message:",
        selectChat: "Select the chat",
        missingFiles: "These files are missing, since the company's storage was full: {{files}}",
        diffEmail: "Email in this chat does not match the candidate's current email. It may be outdated.",
      },
      buttons: { viewRaw: "View raw", viewContacts: "View contacts" },
      infoIcon: { from: "From", to: "To", subject: "Subject", createdAt: "Created at", id: "Id" },
      status: { pending: "Sending", success: "Sent", error: "This message has not been sent" },
    },
    messagesForm: {
      validation: { message: { required: "Message is required field", max: "Message must be less {{max}} characters" } },
      tooltip: { close: "Close", attach: "Attach file", remove: "Remove {{name}}" },
      dropFiles: "Drop files here",
      text: "Message",
      button: { write: "Write letter", send: "Send message" },
    },
    singleSelectField: {
      account: { label: "Account", dialogTitle: "Account", placeholder: "Select Account" },
      noEmail: "This candidate does not have an email. Add the candidate's email to create a chat.",
    },
    listInfoBox: { title: "Messages", iconTooltip: { label: "Messages" } },
    settings: {
      accounts: {
        button: { addGoogleAcc: "Add Google Account", delete: "Delete Google Account" },
        status: { title: "Status:", authorized: "Authorized" },
        infoPlug: { noData: "No accounts added" },
        confirm: {
          recommendations: {
            title: "Recommendations",
            message:
              "To work correctly in the application, you need to give access to your account during the connection process using a special checkbox",
            button: { caption: "Add google account" },
          },
          delete: { title: "Confirm delete", message: "Are you sure you want to remove the account from the list of linked accounts?" },
        },
      },
    },
  },
  modals: {
    viewRaw: { title: "View raw", frame: "Email Viewer" },
    addChat: {
      command: "Add chat",
      noEmail: "This candidate does not have an email. Add the candidate's email to create a chat",
      validation: {
        candidate: { required: "Candidate is required field" },
        account: { required: "Account is required field" },
        subject: { required: "Subject is required field", max: "Subject must be less 190 characters" },
        user: { required: "Employee is required field" },
      },
      inputTextField: { subject: { label: "Subject" } },
      title: "Create chat",
      buttons: { cancel: "Cancel", confirm: "Confirm", submit: "Submit" },
    },
  },
  notices: {
    title: "Messages",
    income: {
      title: "New message in chat",
      wish: "New message in chat",
      about: "Receive notifications when a new message is sent in the chat",
      on: { title: "Messages", message: "You have a new message from {{subject}}" },
    },
    failed: {
      title: "A letter has not been sent",
      wish: "Your letter has not been sent",
      about: "Receive notifications when a letter that you wrote could not be sent",
      on: { title: "Messages", message: "Your letter to {{to}} has not been sent" },
    },
  },
  module: {
    notification: {
      create: { title: "Sending", message: "The letter to {{message}} is on its way" },
      createChat: { title: "Created", message: "The chat is successfully created" },
      updateChat: { title: "Updated", message: "The chat is successfully updated" },
      deleteChat: { title: "Deleted", message: "The message '{{message}}' is successfully deleted" },
      delete: { message: "The message '{{message}}' is successfully deleted" },
    },
  },
  rolesBlock,
};
