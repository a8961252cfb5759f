# Eight cards of the tavern's stage lie face up.
server set state.Tavern {"table": {"card_list": [{"type": "rising", "id": 1036}, {"type": "equip", "id": 101, "quality": 1, "prefix": 3}, {"type": "seal"}, {"type": "prop", "id": 10101}, {"type": "rising", "id": 1038}, {"type": "silver", "cnt": 150}, {"type": "gem"}, {"type": "rising", "id": 1039}, {"status": 1}]}}
window tavern
pass 0.2
