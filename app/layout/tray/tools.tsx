const Nothing = () => null;
export {
  Nothing as FullScreenToolItem,
  Nothing as LanguagesToolItem,
  Nothing as ThemeToolItem,
  Nothing as LanguageExternalToolItem,
  Nothing as ThemeExternalToolItem,
};
