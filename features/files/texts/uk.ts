/**
 * Holds the Ukrainian texts under the same keys as the English ones. "Завантажити" stands for
 * uploading an avatar, downloading a file and loading more of a list, so a replacement across the
 * file would mix up different actions: change such a text by its key. The preposition alternates
 * with the sound before it, as in "перемістити в кошик" but "файл у кошик", so rewording a
 * sentence can require the other form. As in Russian, the noun follows the number: "30 днів", but
 * "31 день". Placeholders in double braces keep their English names, since callers pass values by
 * them.
 */
export default {
  navMenu: { files: "Файли" },
  helmet: "Файли",
  components: {
    avatar: {
      upload: "Завантажити аватар",
      change: "Змінити аватар",
      zoom: "Масштаб",
      buttons: { cancel: "Скасувати", update: "Вибрати інший", submit: "Зберегти", remove: "Видалити аватар" },
      remove: {
        title: "Видалити аватар?",
        message: "Ви впевнені, що хочете видалити це зображення? Цю дію не можна скасувати.",
        confirm: "Видалити",
      },
    },
    uploadField: {
      dropFiles: "Перетягніть файли сюди",
      tooLarge: "Файл може мати щонайбільше {{size}}",
      unreadable: "Файл не вдається прочитати. Якщо це папка, виберіть файли в ній",
      savedLater: "Збережеться, щойно завантажаться всі файли",
      button: { selectFiles: "Вибрати файли" },
      infoText: {
        noFiles: {
          candidates: "Файлів ще немає. Додайте їх вручну",
          users: "Файлів ще немає. Додайте їх вручну",
          inventories: "Файлів ще немає. Додайте їх вручну",
        },
      },
    },
    filesCard: { name: "Назва файлу", tooltip: { save: "Зберегти файл" } },
    actionMenu: {
      title: {
        info: "Інформація",
        download: "Завантажити",
        restore: "Відновити",
        moveToTrash: "Перемістити в кошик",
      },
      message: { moveToTrash: "Ви впевнені, що хочете перемістити цей файл у кошик?" },
    },
    listViewActionMenu: {
      title: { view: "Переглянути", info: "Інформація", edit: "Редагувати", download: "Завантажити", delete: "Видалити" },
    },
    itemTile: { updatedAt: "Оновлено:" },
    listViewBox: { title: "Файли", buttons: { showFullList: "Показати весь список" } },
    listWithActionMenu: { alert: { noItems: "Файлів ще немає" }, title: { loadMore: "Завантажити ще" } },
    infoModal: { name: "Назва: {{name}}", size: "Розмір: {{size}}", format: "Формат: {{format}}", createdBy: "Власник: {{createdBy}}" },
    systemFolders: { candidates: "Файли кандидатів", users: "Файли співробітників", comments: "Файли коментарів", avatar: "Аватари" },
    filters: { tab: { navigation: "Навігація", filters: "Фільтри" } },
    filesNavigation: { home: "Головна", personal: "Особисті", trash: "Кошик", storage: "Сховище" },
    typesMultiSelectField: {
      label: "Типи",
      placeholder: "Виберіть типи",
      application: "Програми й документи",
      audio: "Аудіо",
      text: "Текст",
      video: "Відео",
      image: "Зображення",
      font: "Шрифт",
    },
    breadcrumbs: { label: "Шлях", expand: "Показати весь шлях" },
    directoryItem: { system: "Системна папка", updatedAt: "Оновлено:" },
    directoryActionMenu: { open: "Відкрити папку", rename: "Перейменувати папку", delete: "Видалити папку" },
    sortingActionMenu: { item: { text: { name: "Назва", date: "Остання зміна" } } },
    info: { title: "Відомості про файл", size: "Розмір", format: "Тип", createdBy: "Автор" },
    storageBar: { title: "Використано {{used}} з {{total}}" },
    filesAssignment: { direct: "Розділ «Файли»", avatar: "Аватари", file: "Інші розділи", poster: "Обкладинки" },
    viewer: {
      close: "Закрити",
      zoom: "Масштаб",
      previous: "Попередній файл",
      next: "Наступний файл",
      download: "Завантажити",
      failed: "Не вдалося завантажити файл",
    },
  },
  pages: {
    user: { title: "Файли", back: "Назад: {{name}}", reload: "Оновити список файлів співробітника" },
    list: {
      pageTitle: { files: "Файли" },
      inputPlaceholder: { search: "Пошук файлів" },
      tooltip: {
        addFile: "Додати файл",
        addDirectory: "Додати папку",
        reloadList: "Оновити сторінку файлів",
        search: "Пошук файлів",
        info: "Інформація",
      },
    },
    trash: { list: { informText: { trash: "Файли в кошику буде видалено через 30 днів" } } },
    storage: { tabs: { modules: "Розділи", users: "Співробітники" }, list: { title: { name: "Назва", size: "Розмір" } } },
  },
  modals: {
    info: { title: "Інформація про файл" },
    directory: {
      title: { add: "Додати папку", edit: "Перейменувати папку" },
      buttons: { cancel: "Скасувати", submit: "Зберегти" },
      inputTextField: { label: "Назва" },
      validation: { name: { required: "Введіть назву папки", max: "Назва не може бути довшою за 190 символів" } },
    },
  },
  rolesBlock: {
    title: "Файли",
    primary: {
      files: {
        module: { read: "Файли: перегляд", write: "Файли: створення, видалення" },
        information: { other: { download: "Файли: завантаження" } },
      },
    },
    secondary: {
      files: {
        module: {
          read: "Доступ до сторінки файлів та інформації про файли.",
          write: "Можливість створювати й видаляти файли на сторінці файлів.",
        },
        information: { other: { download: "Можливість завантажувати файли зі сторінки файлів." } },
      },
    },
  },
  module: {
    notification: {
      delete: { message: "Файл видалено" },
      moveToTrash: { title: "Переміщено в кошик", message: "Файл переміщено в кошик" },
      restore: { title: "Відновлено", message: "Файл відновлено" },
      create: { message: "{{message}}" },
      update: { message: "{{message}}" },
      validation: { title: "Перевірте введені дані" },
    },
  },
};
