/** Under which keys the company's decisions about posts are kept. */
export const settingKeys = {
  allowComments: "posts.common.allowComments",
  allowReactions: "posts.common.allowReactions",
};
