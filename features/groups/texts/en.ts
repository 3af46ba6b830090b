/**
 * English texts of the groups section, with the same tree of keys as the Russian and Ukrainian
 * ones. Some keys are put together at run time, so a search for the full key finds no use:
 * `GroupPeoplePage` reads "pages.heads" or "pages.members" by role, and `useGroupCommands` appends
 * "addHead" or "addMember" to "components.actionMenu.title". The page of heads also borrows
 * `goBack` and `addUser` from "pages.members". Names in double braces are filled in by i18next and
 * must match what the caller passes: with the name Anna, `confirmDelete` reads "Remove 'Anna' from
 * the group?".
 */
export default {
  components: {
    actionMenu: { title: { add: "Add", addHead: "Add head", addMember: "Add member" } },
    viewBox: { title: "Groups" },
    multiSelectField: { label: "Groups", placeholder: "Select groups" },
    form: {
      sectionTitle: { description: "Description", posts: "News wall" },
      fieldLabel: { allowReactions: "Allow reactions", allowComments: "Allow comments" },
      tooltip: { enablePosts: "Enable news wall", disablePosts: "Disable news wall" },
    },
    forms: {
      validation: {
        name: { required: "Group name is required", max: "Group name must be less 191 characters" },
        description: { max: "Description must not be more than 5000 characters" },
      },
    },
    memberList: {
      infoText: { noHeads: "No heads", noMembers: "No members" },
      info: { goBackButtonTitle: "Back to group" },
      buttons: { showFullList: "Show full list" },
    },
    posts: {
      title: "News wall",
      tooltip: { search: "Search", addPost: "Add post" },
      placeholder: { search: "Search" },
      buttons: { close: "Close" },
      infoPlug: { notFound: "Not found" },
    },
  },
  pages: {
    list: {
      pageTitle: { groups: "Groups" },
      columnTitle: { name: "Name", membersCount: "Heads/Members" },
      card: { usersCount: "Heads: {{heads}}. Members: {{members}}." },
      tooltip: { reloadList: "Reload groups list", addGroup: "Add group" },
      inputPlaceholder: { search: "Search groups" },
    },
    info: {
      goBackButtonTitle: "Back to groups",
      sectionTitle: { description: "Description", heads: "Heads", members: "Members" },
      infoText: { noDescription: "No description" },
    },
    create: { title: { addGroup: "Add Group" }, buttons: { backToGroups: "Back to groups", backTo: "Back to {{group}}" } },
    edit: { title: { editPost: "Edit publication" } },
    members: {
      pageTitle: "Group members",
      goBack: "Go back to {{name}}",
      tooltip: { reloadList: "Reload group members list", addUser: "Add employee" },
      actionMenuItem: { delete: "Delete" },
      confirmDelete: "Remove '{{name}}' from the group?",
    },
    heads: { pageTitle: "Group heads", tooltip: { reloadList: "Reload group heads list" } },
  },
  module: {
    notification: {
      create: { message: "The group '{{message}}' is successfully created" },
      update: { message: "The group '{{message}}' is successfully updated" },
      delete: { message: "The group '{{message}}' is successfully deleted" },
    },
  },
  notices: {
    title: "Groups",
    post: {
      title: "Group: {{groupName}}",
      message: "New publication",
      wish: "New post",
      about: "Notify about new publication in groups",
    },
  },
  navMenu: { groups: "Groups" },
  rolesBlock: {
    title: "Groups",
    primary: {
      groups: {
        module: { read: "Groups, view", write: "Groups, create/edit/delete" },
        information: { assign: "Groups, change members" },
        posts: { manage: "Groups, manage publications" },
      },
    },
    secondary: {
      groups: {
        module: {
          read: "Access to the Groups page and information about groups.",
          write: "Ability to create, edit, delete groups.",
        },
        information: { assign: "Ability to change group members and their roles." },
        posts: { manage: "Ability to create/delete posts in all groups" },
      },
    },
  },
  helmet: "Groups",
};
