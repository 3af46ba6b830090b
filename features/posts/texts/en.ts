/*
 * Supplies the English wording for posts as one nested object whose key paths are what components
 * pass to the translation function. PostCard, for example, asks for
 * "posts:components.card.tooltip.comments" and gets "Comments": the part before the colon is the
 * namespace, and the rest walks down the object. The Russian and Ukrainian files repeat the same
 * tree of keys, so a key that is added, renamed or removed here needs the same change there. The
 * names and descriptions of permissions pass through permissionsTexts, while the other entries are
 * plain strings.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * Some paths are assembled from pieces, so a search for the full path can miss a use:
 * PostsNotificationsSettings joins "posts:components.postsSettings.form" with
 * ".fieldLabel.discordWebhookUrl". Names in double braces are i18next placeholders and must match
 * the names of the values that the caller passes. With a percent of 50, the width option reads
 * "50% of block width"; the percent sign after the braces belongs to the text.
 */
export default {
  helmet: "News wall",
  navMenu: { posts: "News wall" },
  pages: {
    list: {
      pageTitle: { posts: "News wall" },
      tooltip: { reloadList: "Reload publications list", addPost: "Add publication" },
      inputPlaceholder: { search: "Search for publications" },
    },
    create: { title: { addPost: "Add publication" }, buttons: { backToPosts: "Back to news wall" } },
    edit: { title: { editPost: "Edit publication" }, buttons: { backToPosts: "Back news wall" } },
  },
  components: {
    card: { tooltip: { comments: "Comments", addReaction: "Add reaction" }, deletedEmployee: "Deleted employee" },
    emoji: {
      search: "Search",
      people: "Smileys and people",
      nature: "Animals and nature",
      food: "Food and drink",
      activities: "Activities",
      travel: "Travel and places",
      objects: "Objects and symbols",
      flags: "Flags",
      found: "Found",
      nothing: "No emoji fits",
    },
    form: { sectionTitle: { text: { title: "Text" } } },
    forms: {
      validation: {
        text: { required: "Text is required field", max: "Text must be less 5000 characters" },
        posterAspectRatio: { required: "Aspect ratio is required field" },
        posterSize: { required: "Size is required field" },
      },
    },
    posterField: { title: "Poster", avatarText: "Poster", button: { add: "Add", change: "Change", delete: "Delete" } },
    postsSettings: {
      form: {
        fieldLabel: {
          allowComments: "Allow comments",
          allowReactions: "Allow reactions",
          discordNotificationsCreatePost: "Discord notifications for new publication",
          discordWebhookUrl: "Discord webhook URL",
        },
        validation: { discordWebhookUrl: "Enter a full web address that begins with https://" },
      },
    },
  },
  modals: {
    addImage: {
      title: "Add image",
      alert: { formats: "The file must be an image in JPEG or PNG format. The recommended aspect ratio is 16:9." },
      button: { cancel: "Cancel", submit: "Submit", update: "Select new" },
      fieldLabel: { posterAspectRatio: "Aspect ratio", posterSize: "Size" },
      options: { label: { full: "Full block width", percentage: "{{percent}}% of block width" } },
    },
  },
  module: {
    notification: {
      create: { message: "The publication '{{message}}' is successfully created" },
      update: { message: "The publication '{{message}}' is successfully updated" },
      delete: { message: "The publication '{{message}}' is successfully deleted" },
    },
  },
  notices: {
    title: "News wall",
    published: {
      title: "New publication",
      author: "Author: {{author}}",
      wish: "New publication",
      about: "Notify about new publication",
    },
  },
  settings: { tab: { posts: "News wall", notifications: "Notifications" } },
  rolesBlock: permissionsTexts<"posts">("New wall", {
    "posts.module.read": ["News wall, view", "Access to the News wall page and information on the page."],
    "posts.module.write": ["News wall, create / edit / delete", "Ability to create, edit, delete news on the News wall page."],
  }),
};
