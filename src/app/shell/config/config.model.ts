export interface ConfigProperty {
  key: string;
  value: string;
}

export interface ConfigPropertyList {
  properties: ConfigProperty[];
}
