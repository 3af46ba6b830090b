/** Names of the settings for posts. */
export const settingKeys = {
  allowComments: "posts.common.allowComments",
  allowReactions: "posts.common.allowReactions",
};
