/**
 * Holds the Russian texts under the same keys as the English ones. Inserted values are not
 * declined, so the sentences are built around them: "Назад: {{name}}" takes a name in its basic
 * form, which a phrase with a preposition would not. Numbers written into a text govern the noun
 * after them: "через 30 дней" would become "через 31 день", so changing a number can mean changing
 * the word too. The three `noFiles` texts are identical here, but need separate keys because the
 * English ones differ by the kind of record.
 */
export default {
  navMenu: { files: "Файлы" },
  helmet: "Файлы",
  components: {
    avatar: {
      upload: "Загрузить аватар",
      change: "Изменить аватар",
      zoom: "Масштаб",
      buttons: { cancel: "Отмена", update: "Выбрать другой", submit: "Сохранить", remove: "Удалить аватар" },
      remove: {
        title: "Удалить аватар?",
        message: "Вы уверены, что хотите удалить это изображение? Это действие нельзя отменить.",
        confirm: "Удалить",
      },
    },
    uploadField: {
      dropFiles: "Перетащите файлы сюда",
      tooLarge: "Файл может занимать не более {{size}}",
      unreadable: "Файл не удается прочитать. Если это папка, выберите файлы в ней",
      savedLater: "Сохранится, как только загрузятся все файлы",
      button: { selectFiles: "Выбрать файлы" },
      infoText: {
        noFiles: {
          candidates: "Файлов пока нет. Добавьте их вручную",
          users: "Файлов пока нет. Добавьте их вручную",
          inventories: "Файлов пока нет. Добавьте их вручную",
        },
      },
    },
    filesCard: { name: "Название файла", tooltip: { save: "Сохранить файл" } },
    actionMenu: {
      title: {
        info: "Информация",
        download: "Скачать",
        restore: "Восстановить",
        moveToTrash: "Переместить в корзину",
      },
      message: { moveToTrash: "Вы уверены, что хотите переместить этот файл в корзину?" },
    },
    listViewActionMenu: {
      title: { view: "Просмотреть", info: "Информация", edit: "Редактировать", download: "Скачать", delete: "Удалить" },
    },
    itemTile: { updatedAt: "Обновлено:" },
    listViewBox: { title: "Файлы", buttons: { showFullList: "Показать весь список" } },
    listWithActionMenu: { alert: { noItems: "Файлов пока нет" }, title: { loadMore: "Загрузить еще" } },
    infoModal: { name: "Название: {{name}}", size: "Размер: {{size}}", format: "Формат: {{format}}", createdBy: "Владелец: {{createdBy}}" },
    systemFolders: { candidates: "Файлы кандидатов", users: "Файлы сотрудников", comments: "Файлы комментариев", avatar: "Аватары" },
    filters: { tab: { navigation: "Навигация", filters: "Фильтры" } },
    filesNavigation: { home: "Главная", personal: "Личные", trash: "Корзина", storage: "Хранилище" },
    typesMultiSelectField: {
      label: "Типы",
      placeholder: "Выберите типы",
      application: "Программы и документы",
      audio: "Аудио",
      text: "Текст",
      video: "Видео",
      image: "Изображение",
      font: "Шрифт",
    },
    breadcrumbs: { label: "Путь", expand: "Показать весь путь" },
    directoryItem: { system: "Системная папка", updatedAt: "Обновлено:" },
    directoryActionMenu: { open: "Открыть папку", rename: "Переименовать папку", delete: "Удалить папку" },
    sortingActionMenu: { item: { text: { name: "Название", date: "Последнее изменение" } } },
    info: { title: "Сведения о файле", size: "Размер", format: "Тип", createdBy: "Автор" },
    storageBar: { title: "Использовано {{used}} из {{total}}" },
    filesAssignment: { direct: "Раздел «Файлы»", avatar: "Аватары", file: "Другие разделы", poster: "Обложки" },
    viewer: {
      close: "Закрыть",
      zoom: "Масштаб",
      previous: "Предыдущий файл",
      next: "Следующий файл",
      download: "Скачать",
      failed: "Не удалось загрузить файл",
    },
  },
  pages: {
    user: { title: "Файлы", back: "Назад: {{name}}", reload: "Обновить список файлов сотрудника" },
    list: {
      pageTitle: { files: "Файлы" },
      inputPlaceholder: { search: "Поиск файлов" },
      tooltip: {
        addFile: "Добавить файл",
        addDirectory: "Добавить папку",
        reloadList: "Обновить страницу файлов",
        search: "Поиск файлов",
        info: "Информация",
      },
    },
    trash: { list: { informText: { trash: "Файлы в корзине будут удалены через 30 дней" } } },
    storage: { tabs: { modules: "Разделы", users: "Сотрудники" }, list: { title: { name: "Название", size: "Размер" } } },
  },
  modals: {
    info: { title: "Информация о файле" },
    directory: {
      title: { add: "Добавить папку", edit: "Переименовать папку" },
      buttons: { cancel: "Отмена", submit: "Сохранить" },
      inputTextField: { label: "Название" },
      validation: { name: { required: "Введите название папки", max: "Название не может быть длиннее 190 символов" } },
    },
  },
  rolesBlock: {
    title: "Файлы",
    primary: {
      files: {
        module: { read: "Файлы: просмотр", write: "Файлы: создание, удаление" },
        information: { other: { download: "Файлы: скачивание" } },
      },
    },
    secondary: {
      files: {
        module: {
          read: "Доступ к странице файлов и информации о файлах.",
          write: "Возможность создавать и удалять файлы на странице файлов.",
        },
        information: { other: { download: "Возможность скачивать файлы со страницы файлов." } },
      },
    },
  },
  module: {
    notification: {
      delete: { message: "Файл удален" },
      moveToTrash: { title: "Перемещено в корзину", message: "Файл перемещен в корзину" },
      restore: { title: "Восстановлено", message: "Файл восстановлен" },
      create: { message: "{{message}}" },
      update: { message: "{{message}}" },
      validation: { title: "Проверьте введенные данные" },
    },
  },
};
