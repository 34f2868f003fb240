interface Navigation {
  getState: () => { routes: readonly { name: string }[] } | undefined;
}

export const isContainRouteName = (name: string, navigation: Navigation): boolean =>
  navigation.getState()?.routes.some((route) => route.name === name) ?? false;
